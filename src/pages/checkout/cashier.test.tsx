import { act, screen } from '@testing-library/react-native'
import { NavigationService } from '@/core/navigation'
import { createMall } from '../../../backend/app'
import { orders } from '../../../backend/orders/orderBook'
import { goTo, openPage, press, settle } from '../../../test/openPage'
import { dropResponse } from '../../../test/visitMall'

/** An unpaid presale whose deposit is half of the price. */
function createPresale() {
  const mall = createMall()
  const order = orders
    .all(mall.world)
    .find(({ status, role, needPayCents }) => status === 'CREATED' && role === 'DEALER' && needPayCents)
  const half = (order?.needPayCents ?? 0) / 2
  Object.assign(order ?? {}, { needPayCents: half, depositCents: half, balanceCents: half })
  return { mall, order }
}

test('reports an unknown result if deposit and balance are equal and the response is lost', async () => {
  const { mall, order } = createPresale()
  await openPage('Cashier', { as: 'dealer', mall, params: { tradeOrderCode: order?.code, entityId: order?.entityId } })
  dropResponse('domain_trade2b_CommitCounterFunc')
  await press('确定支付')
  expect(await screen.findByText(/^暂时无法确认是否已支付/)).toBeTruthy()
})

test('an order page no longer counts down once the deposit of a presale is paid', async () => {
  const { mall, order } = createPresale()
  await openPage('OrderDetail', { as: 'dealer', mall, params: { orderCode: order?.code } })
  expect(screen.getByText(/订单失效倒计时/)).toBeTruthy()
  await press('立即支付')
  await press('确定支付')
  expect(await screen.findByText('支付成功')).toBeTruthy()
  act(() => NavigationService.goBack())
  await settle()
  expect(screen.getByText('实付订金')).toBeTruthy()
  expect(screen.queryByText(/订单失效倒计时/)).toBeNull()
})

test('a failed payment is not reported on a page that the buyer has gone to', async () => {
  const { mall, order } = createPresale()
  await openPage('Orders', { as: 'dealer', mall })
  await goTo('Cashier', { tradeOrderCode: order?.code, entityId: order?.entityId })
  let answer = () => {}
  mall.force('domain_trade2b_CommitCounterFunc', { status: 400 })
  mall.force('domain_trade2b_RenderCounterFunc', { until: new Promise<void>(resolve => (answer = resolve)) })
  await press('确定支付')
  // The amount is asked for again.
  await screen.findByLabelText('加载中')
  act(() => NavigationService.goBack())
  answer()
  await settle()
  expect(NavigationService.getCurrentNav()?.name).toBe('Orders')
})
