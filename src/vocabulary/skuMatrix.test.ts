import { canChoose, choose, findSku, type SkuChoice } from './skuMatrix'

/** "颜色=白 厚度=12" */
const read = (text: string): SkuChoice => Object.fromEntries(text.split(' ').flatMap(pair => (pair ? [pair.split('=')] : [])))
const skusOf = (...texts: string[]) =>
  texts.map(id => ({ id, attributes: Object.entries(read(id)).map(([attrKey, attrVal]) => ({ attrKey, attrVal })) }))
const valueIn = (text: string) => {
  const [attrKey = '', attrVal = ''] = text.split('=')
  return { attrKey, attrVal }
}

const boards = skusOf('颜色=白 厚度=9.5', '颜色=白 厚度=12', '颜色=灰 厚度=9.5')
const lamps = skusOf('颜色=白 灯罩颜色=红', '颜色=黑 灯罩颜色=白')
const pipes = skusOf('色=红 长=1 径=20', '色=红 长=2 径=25', '色=蓝 长=1 径=25')

test.each([
  ['nothing chosen: whatever some SKU has', boards, '', '颜色=灰', true],
  ['nothing chosen: no SKU has it', boards, '', '颜色=蓝', false],
  ['no SKU with both', boards, '颜色=白 厚度=12', '颜色=灰', false],
  ['the own attribute does not limit its values', boards, '颜色=灰', '颜色=白', true],
  ['names that contain each other are two attributes', lamps, '颜色=白', '灯罩颜色=白', false],
  ['each pair exists, the three together do not', pipes, '色=红 长=1', '径=25', false],
  ['no SKU at all', [], '', '颜色=白', false],
])('can be chosen: %s', (_, skus, choice, value, expected) => {
  expect(canChoose(skus, read(choice), valueIn(value))).toBe(expected)
})

test.each([
  ['another value', '颜色=白 厚度=12', '厚度=9.5', '颜色=白 厚度=9.5', '颜色=白 厚度=9.5'],
  ['a second press', '颜色=白 厚度=12', '颜色=白', '厚度=12', undefined],
  ['a value that does not fit', '颜色=白 厚度=12', '颜色=灰', '颜色=灰', undefined],
  ['a value that no SKU has', '颜色=白 厚度=12', '颜色=蓝', '颜色=白 厚度=12', '颜色=白 厚度=12'],
])('a press: %s', (_, before, value, after, sku) => {
  const choice = choose(boards, read(before), valueIn(value))
  expect(choice).toEqual(read(after))
  expect(findSku(boards, choice)?.id).toBe(sku)
})

test('a product without attributes has its one SKU chosen', () => {
  expect(findSku([{ id: 7, attributes: [] }], {})?.id).toBe(7)
})
