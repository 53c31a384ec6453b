import { act, fireEvent, screen } from '@testing-library/react-native'
import { NavigationService } from '@/core/navigation'
import { createMall } from '../../../backend/app'
import { orders } from '../../../backend/orders/orderBook'
import { goTo, openPage, press, settle } from '../../../test/openPage'

test('a variant that is changed and changed back on a slow network ends as it was', async () => {
  const mall = await openPage('TabCart', { as: 'dealer' })
  let arrive = () => {}
  mall.force('domain_trade2b_UpdateCartLineSkuFlow', { until: new Promise<void>(resolve => (arrive = resolve)) })
  const variant = (name: RegExp) => screen.findByLabelText(name)
  const choose = async (shown: RegExp, size: string) => {
    fireEvent.press(await variant(shown))
    await settle()
    await press(size)
    await press('确定')
  }
  await choose(/^更换规格：800×800/, '600×600')
  await choose(/^更换规格：600×600/, '800×800')
  await act(async () => arrive())
  await settle()
  await variant(/^更换规格：800×800/)
})

test('a checkout that is refused after the buyer has left the cart opens no dialog on the next page', async () => {
  const mall = await openPage('TabCart', { as: 'dealer' })
  let arrive = () => {}
  mall.force('domain_trade2b_BatchUpdateCartLinesSelectedFlow', { until: new Promise<void>(resolve => (arrive = resolve)) })
  const checkOut = async () => fireEvent.press(await screen.findByText(/^去结算/))
  await screen.findByText(/^去结算/)
  await press('全选')
  await checkOut()
  await goTo('MessageCenter')
  arrive()
  // The checkout also waits for quantities that are being typed.
  await act(() => new Promise<void>(resolve => setTimeout(resolve, 1000)))
  expect(screen.queryByText(/请分开下单/)).toBeNull()

  act(() => NavigationService.goBack())
  await settle()
  await checkOut()
  await screen.findByText(/请分开下单/)
})

test('a quantity below the minimum order is shown until the buyer changes it', async () => {
  const mall = createMall()
  const dealer = mall.world.accounts.find(({ key }) => key === 'dealer')
  const ordered = orders.of(mall.world, dealer).map(({ code, lines }) => ({ ...lines.at(-1), code }))
  const { code, item, quantity } = ordered.find(({ item, quantity = 0 }) => item && quantity < item.minSaleQty) ?? {}
  await openPage('RePurchase', { as: 'dealer', mall, params: { code } })
  const shown = () => screen.getByLabelText(`${item?.name}数量`).props.value
  expect(shown()).toBe(String(quantity))
  await press('增加')
  expect(shown()).toBe(String(item?.minSaleQty))
})
