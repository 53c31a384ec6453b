import { act, fireEvent, screen, within } from '@testing-library/react-native'
import { NavigationService } from '@/core/navigation'
import { DOUBLE_TAP } from '@/kit/quickTaps'
import { cancelAfterDeliver, getAfterSaleApply, getAfterSalesList, isAppliedFor } from '@/pages/afterSales/service'
import { statusFilter } from '@/pages/orders/orderTabs'
import { getOrderList } from '@/pages/orders/service'
import { goTo, openPage, press, settle } from '../../../test/openPage'

const ordersIn = async (tab: string) => (await getOrderList({ orderStatus: statusFilter(tab) }))?.data ?? []

test('exchanges goods for another variant', async () => {
  const { handleOrder } = await openPage('Orders', { as: 'dealer' })
  const [order] = await ordersIn('completed')
  await goTo('AsApply', { tradeOrderId: order?.id, asType: 'SALE_EXCHANGE' })
  await press('确定')
  expect(await screen.findByText('请选择换货商品')).toBeTruthy()
  // Until then, a second press counts as part of a double tap.
  await act(() => new Promise(resolve => setTimeout(resolve, DOUBLE_TAP)))
  await press('换货商品：请选择')
  await screen.findByText('200×1200')
  await press('200×1200')
  await press('换货商品')
  await screen.findByText('200×1200,平面')
  // On phones the field still has focus when the button is pressed.
  fireEvent.changeText(screen.getByLabelText('数量'), '0')
  expect(screen.getByRole('button', { name: '确定' })).toBeDisabled()
  fireEvent.changeText(screen.getByLabelText('数量'), '7')
  await press('确定')
  await screen.findByText('退款/售后')

  const [request] = (await getAfterSalesList({}))?.data ?? []
  const code = request?.reverseTradeOrderId ?? ''
  expect(request).toMatchObject({ reverseTradeOrderType: 'SALE_EXCHANGE', applyRefundAmt: { value: 0 } })
  expect(request?.reverseTradeOrderLineBOList).toMatchObject([{ reverseLineSaleNum: 7 }])
  const states = ['agree', 'sendBack', 'receive', 'exchange'].map(step => handleOrder(code, step))
  expect(states).toEqual(['待退回货物', '待商家验货', '待商家换货', '已完成'])
})

test('a quantity that is being typed does not stay when another type of request is selected', async () => {
  const { handleOrder } = await openPage('Orders', { as: 'dealer' })
  const order = (await ordersIn('accepted')).find(({ tradeOrderLineList = [] }) => tradeOrderLineList.length > 1)
  handleOrder(order?.tradeOrderCode ?? '', 'ship', '10')
  await goTo('AsApply', { tradeOrderId: order?.id })
  fireEvent.changeText(screen.getByLabelText('数量'), '3')
  // On phones the field keeps the focus.
  await press('发货前取消')
  const shown = screen.getAllByLabelText('数量').map(({ props }) => Number(props.value))
  await press('确定')
  await screen.findByText('退款/售后')
  const [request] = (await getAfterSalesList({}))?.data ?? []
  expect(request?.reverseTradeOrderLineBOList?.map(({ reverseLineSaleNum }) => reverseLineSaleNum)).toEqual(shown)
})

test('only offers goods that can still be returned', async () => {
  const { handleOrder } = await openPage('Orders', { as: 'dealer' })
  const order = (await ordersIn('accepted')).find(({ tradeOrderLineList = [] }) => tradeOrderLineList.length > 1)
  handleOrder(order?.tradeOrderCode ?? '', 'ship', '10')
  const offered = async (asType: string) => {
    await goTo('SelectASItem', { tradeOrderId: order?.id, asType })
    return screen.getAllByRole('checkbox').length
  }
  expect([await offered('CANCEL_AFTER_DELIVERY'), await offered('CANCEL_BEFORE_DELIVERY')]).toEqual([1, 2])

  // After the request, going back must skip the selection.
  for (const box of screen.getAllByRole('checkbox')) fireEvent.press(box)
  await press('确定')
  await press('确定')
  await screen.findByText('退款/售后')
  act(() => NavigationService.goBack())
  expect(await screen.findByText('我的订单')).toBeTruthy()
})

test('a late response for one order does not apply for after-sales of another', async () => {
  const mall = await openPage('Orders', { as: 'dealer' })
  const orders = (await ordersIn('accepted')).slice(0, 2)
  for (const { tradeOrderCode } of orders) mall.handleOrder(tradeOrderCode, 'ship', '1')
  await goTo('Orders', { tab: 'shipped' }, 'replace')
  let respond = () => {}
  const until = new Promise<void>(resolve => {
    respond = resolve
  })
  mall.force('domain_trade2b_FrontReverseController/listTraderOrderLineReverseSku', { until })
  const tap = (label: string, { tradeOrderCode }: (typeof orders)[number]) => {
    const button = within(screen.getByLabelText(tradeOrderCode)).getAllByText(label).at(-1)
    fireEvent.press(button, { currentTarget: button })
  }
  for (const order of orders) {
    tap('申请售后', order)
    // Ignored, because the card is busy.
    tap('复购', order)
  }
  await screen.findByText('请选择售后范围')
  respond()
  await settle()
  await press('已发货商品')
  expect(NavigationService.getCurrentNav()?.params).toMatchObject({ tradeOrderId: orders[1]?.id })
})

test('cancelling a confirmed order waits for the merchant', async () => {
  await openPage('Orders', { as: 'dealer' })
  const [order] = await ordersIn('accepted')
  await goTo('OrderDetail', { orderCode: order?.tradeOrderCode })
  await press('取消订单')
  await press('确定')
  expect(await screen.findByText('已申请取消，等待商家确认')).toBeTruthy()
})

test('finds a request with a lost response by its quantities, ignoring other changes', async () => {
  const { handleOrder } = await openPage('Orders', { as: 'dealer' })
  const order = (await ordersIn('accepted')).find(({ tradeOrderLineList = [] }) => tradeOrderLineList.length > 1)
  const { id = 0, tradeOrderCode: code = '' } = order ?? {}
  handleOrder(code, 'ship', '10')
  const application = async () => {
    const [line] = await getAfterSaleApply(id)
    const lines = [{ ...line, availableApplyQuantity: 10, reverseLineSaleNum: 4 }]
    return { tradeOrderId: id, reverseTradeOrderType: 'CANCEL_AFTER_DELIVERY', reverseReason: '破损', lines } as const
  }
  const first = await application()
  await cancelAfterDeliver(first)
  expect(await isAppliedFor(first)).toBe(true)

  const second = await application()
  handleOrder(code, 'ship', '5')
  expect(await isAppliedFor(second)).toBe(false)
  handleOrder((await getAfterSalesList({}))?.data?.[0]?.reverseTradeOrderId ?? '', 'refuse')
  expect(await isAppliedFor(second)).toBe(false)

  // The line has already been processed when the last request arrives.
  for (const _ of ['third', 'fourth']) {
    const next = await application()
    await cancelAfterDeliver(next)
    expect(await isAppliedFor(next)).toBe(true)
  }
})
