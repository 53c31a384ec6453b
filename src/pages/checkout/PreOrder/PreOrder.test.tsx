import { act, fireEvent, screen } from '@testing-library/react-native'
import { Keyboard } from 'react-native'
import { openPreOrder, type TradeOrderLineInput } from '@/shared/goods/preOrder'
import { orders } from '../../../../backend/orders/orderBook'
import { goTo, openPage, press, settle } from '../../../../test/openPage'

async function openConfirmation() {
  const line: TradeOrderLineInput = {
    outLineId: 1003501,
    shopSkuId: 1003501,
    skuId: 6003501,
    skuQty: 60,
    tradeOrderLineBusinessType: 'NORMAL',
  }
  const order = { shopId: 2002, isAdvance: false, tradeOrderLineList: [line] }
  await act(() => openPreOrder({ ...order, orderCreatedFrom: 'ITEM_DETAIL' }, 'itemDetail'))
  await settle()
}

test('no order is placed while the invoice titles are loading', async () => {
  const mall = await openPage('Home', { as: 'customer' })
  await openConfirmation()
  let load = () => {}
  mall.force('b2b_partner_MallBuyerInvoiceController/page', { until: new Promise<void>(resolve => (load = resolve)) })
  fireEvent.press(screen.getByLabelText('是否开具发票'))
  expect(screen.getByText('提交订单')).toBeDisabled()
  fireEvent.press(screen.getByText(/^开票信息/))
  expect(screen.queryByText('暂无开票信息，请先添加')).toBeNull()
  load()
  await settle()
  fireEvent.press(screen.getByRole('radio'))
  expect(await screen.findByText('提交订单')).toBeEnabled()
})

test('typing ends when the order is submitted, since further text would not be part of it', async () => {
  await openPage('Home', { as: 'customer' })
  await openConfirmation()
  const closeKeyboard = jest.spyOn(Keyboard, 'dismiss')
  fireEvent.press(screen.getByText('提交订单'))
  expect(closeKeyboard).toHaveBeenCalled()
})

test("an equal order that a colleague has just placed is not mistaken for the buyer's own", async () => {
  const mall = await openPage('Home', { as: 'customer' })
  await openConfirmation()
  await press('提交订单')
  expect(await screen.findByText('支付订单')).toBeTruthy()
  await goTo('Home')
  await openConfirmation()
  const all = orders.all(mall.world)
  all.push(...all.slice(-1).map(order => ({ ...order, id: mall.world.newId(), code: 'DD1', createdAt: Date.now() })))
  mall.force('domain_trade2b_CreateTradeOrderWebFunc', { status: 502 })
  await press('提交订单')
  expect(await screen.findByText('服务暂时不可用，请稍后重试')).toBeTruthy()
})
