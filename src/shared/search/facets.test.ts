import { parseAttrFromChosen } from './facets'

test('active filters stay available if the response contains none', () => {
  const chosen = [
    { type: 1, key: '澄岩', name: '澄岩' },
    { type: 2, key: '厚度', name: '9mm' },
    { type: 2, key: '厚度', name: '12mm' },
    { type: 3, key: 101, name: '地砖' },
  ]
  expect(parseAttrFromChosen({ chosen, brands: [], frontCategories: [{ key: 1, name: '瓷砖' }] })).toEqual({
    chosen,
    brands: [{ key: '澄岩', name: '澄岩' }],
    frontCategories: [{ key: 1, name: '瓷砖' }],
    attributes: [{ group: '厚度', nameAndCounts: [{ name: '9mm' }, { name: '12mm' }] }],
  })
})
