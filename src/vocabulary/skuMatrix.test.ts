import { canChoose, choose, findSku, type SkuChoice } from './skuMatrix'

/** Parses a choice: "颜色=白 厚度=12". */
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
  ['no choice, and a SKU has the value', boards, '', '颜色=灰', true],
  ['no choice, but no SKU has the value', boards, '', '颜色=蓝', false],
  ['no SKU has both values', boards, '颜色=白 厚度=12', '颜色=灰', false],
  ['the selected value of the same attribute is ignored', boards, '颜色=灰', '颜色=白', true],
  ['attribute names may contain each other', lamps, '颜色=白', '灯罩颜色=白', false],
  ['each pair exists, but not all three together', pipes, '色=红 长=1', '径=25', false],
  ['no SKUs', [], '', '颜色=白', false],
])('canChoose: %s', (_, skus, choice, value, expected) => {
  expect(canChoose(skus, read(choice), valueIn(value))).toBe(expected)
})

test.each([
  ['another value', '颜色=白 厚度=12', '厚度=9.5', '颜色=白 厚度=9.5', '颜色=白 厚度=9.5'],
  ['the selected value again', '颜色=白 厚度=12', '颜色=白', '厚度=12', undefined],
  ['a value that does not match the others', '颜色=白 厚度=12', '颜色=灰', '颜色=灰', undefined],
  ['a value that no SKU has', '颜色=白 厚度=12', '颜色=蓝', '颜色=白 厚度=12', '颜色=白 厚度=12'],
])('choose: %s', (_, before, value, after, sku) => {
  const choice = choose(boards, read(before), valueIn(value))
  expect(choice).toEqual(read(after))
  expect(findSku(boards, choice)?.id).toBe(sku)
})

test('finds the only SKU of a product without attributes', () => {
  expect(findSku([{ id: 7, attributes: [] }], {})?.id).toBe(7)
})
