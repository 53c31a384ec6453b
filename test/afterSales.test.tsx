import { act, fireEvent, screen } from '@testing-library/react-native'
import { NavigationService } from '@/core/navigation'
import { getAfterSalesList } from '@/pages/afterSales/service'
import { statusFilter } from '@/pages/orders/orderTabs'
import { getOrderList } from '@/pages/orders/service'
import { goTo, openPage, press } from './openPage'

const ordersIn = async (tab: string) => (await getOrderList({ orderStatus: statusFilter(tab) }))?.data ?? []

test('goods are exchanged for another variant', async () => {
  const { handleOrder } = await openPage('Orders', { as: 'dealer' })
  const [order] = await ordersIn('completed')
  await goTo('AsApply', { tradeOrderId: order?.id, asType: 'SALE_EXCHANGE' })
  await press('确定')
  expect(await screen.findByText('请选择换货商品')).toBeTruthy()
  await press('换货商品：请选择')
  await screen.findByText('200×1200')
  await press('200×1200')
  await press('换货商品')
  await screen.findByText('200×1200,平面')
  // On phones the field is still open when the button is pressed.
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

test('only goods that can still go back are offered', async () => {
  const { handleOrder } = await openPage('Orders', { as: 'dealer' })
  const order = (await ordersIn('accepted')).find(({ tradeOrderLineList = [] }) => tradeOrderLineList.length > 1)
  handleOrder(order?.tradeOrderCode ?? '', 'ship', '10')
  const offered = async (asType: string) => {
    await goTo('SelectASItem', { tradeOrderId: order?.id, asType })
    return screen.getAllByRole('checkbox').length
  }
  expect([await offered('CANCEL_AFTER_DELIVERY'), await offered('CANCEL_BEFORE_DELIVERY')]).toEqual([1, 2])

  // Back from what became of it, there is nothing left to choose.
  for (const box of screen.getAllByRole('checkbox')) fireEvent.press(box)
  await press('确定')
  await press('确定')
  await screen.findByText('退款/售后')
  act(() => NavigationService.goBack())
  expect(await screen.findByText('我的订单')).toBeTruthy()
})

test('an order that the merchant has confirmed is not told as cancelled', async () => {
  await openPage('Orders', { as: 'dealer' })
  const [order] = await ordersIn('accepted')
  await goTo('OrderDetail', { orderCode: order?.tradeOrderCode })
  await press('取消订单')
  await press('确定')
  expect(await screen.findByText('已申请取消，等待商家确认')).toBeTruthy()
})
