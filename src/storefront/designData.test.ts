import { formatDesignData, queryFor } from './designData'

const pages = [
  { path: '/index', isIndex: true },
  { path: '/promo/:name' },
  { path: '/ranking/(.*)?' },
  { path: '/shops/9/index' },
]

test.each([
  ['/', '?a=1', { path: '/index?a=1' }],
  ['/index', '', { path: '/index' }],
  ['/promo/water', '?a=1', { path: '/promo/water?a=1' }],
  ['/ranking/a/b', '', { path: '/ranking/a/b' }],
  ['/promo/water/pipes', '', undefined],
  // The list omits a shop's own pages unless the site has its own design for them.
  ['/shops/12/index', '?a=1', { path: '/shops/12/index', owner: '12' }],
  ['/shops/9/index', '', { path: '/shops/9/index' }],
])('%s%s', (path, search, query) => {
  expect(queryFor(path, search, { host: 'mall.test', pages })).toEqual(query && { host: 'mall.test', release: 1, ...query })
})

test('the root is the node without a parent, and empty parts are omitted', () => {
  const nodes = [
    { id: 'text', type: 'component', path: 'design/text' },
    { id: 'page', type: 'container', childIds: ['text'] },
  ]
  const answer = { designData: { head: '', body: JSON.stringify(nodes) }, serviceData: {}, page: { title: '首页' } }
  expect(formatDesignData(answer).designData).toEqual([{ key: 'body', root: nodes[1], map: { text: nodes[0], page: nodes[1] } }])
  expect(formatDesignData(answer, ['head']).designData).toEqual([])
})
