import { act, render, screen } from '@testing-library/react-native'
import { refresh } from '@/core/commonData'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from './FormatFee'
import { Price } from './Price'

const range = { lowPrc: { value: 12 }, highPrc: { value: '15.5' } }

test.each([
  ['a guest', {}, <Price key="0" item={range} />, '登入可见'],
  ['a guest', {}, <FormatFee key="1" fee={0} />, '登入可见'],
  ['a user', { id: 1 }, <Price key="2" item={range} />, '￥12.00 ~ 15.50'],
  ['a user', { id: 1 }, <Price key="3" item={range} onlyShowOnePrice />, '￥12.00起'],
  ['a user', { id: 1 }, <Price key="4" item={{ ...range, highPrc: range.lowPrc }} />, '￥12.00'],
  ['a user', { id: 1 }, <Price key="5" item={{ lowPrc: { value: null } }} />, '价格不可见'],
  ['a user', { id: 1 }, <Price key="6" />, '价格不可见'],
  ['a user', { id: 1 }, <FormatFee key="7" fee="1,234.5" />, '￥1234.50'],
  ['a user', { id: 1 }, <FormatFee key="8" fee={12} padFloat={false} showSign={false} />, '12'],
  ['a user', { id: 1 }, <FormatFee key="9" fee={Number.NaN} renderInvalidFee={() => null} />, ''],
])('%s (%j) sees the price, or why it is hidden: %#', async (_, user, price, text) => {
  await act(() => refresh('user', user))
  render(price)
  expect(textOf(screen.toJSON()).replaceAll('\u00A0', ' ')).toBe(text)
})

test('prices on the screen appear after signing in', async () => {
  await act(() => refresh('user', {}))
  render(<FormatFee fee={5} />)
  await act(() => refresh('user', { id: 1 }))
  expect(screen.getByText('￥5.00')).toBeTruthy()
})

test('requests a product picture at its display size, with an optional tag', () => {
  render(<ProductImage src="//p.test/1.png" size={72} label="瓷砖" showTag />)
  expect(screen.getByLabelText('瓷砖')).toHaveProp('source', [
    expect.objectContaining({ uri: 'https://p.test/1.png?x-oss-process=image/resize,w_144,h_144' }),
  ])
  expect(screen.getByText('赠品')).toBeTruthy()
})

type Node = ReturnType<typeof screen.toJSON> | string
function textOf(node: Node): string {
  if (typeof node === 'string' || !node) return node ?? ''
  return (Array.isArray(node) ? node : (node.children ?? [])).map(textOf).join('')
}
