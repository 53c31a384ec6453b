import { screen } from '@testing-library/react-native'
import { createMall } from '../../../backend/app'
import { orders } from '../../../backend/orders/orderBook'
import { openPage, press } from '../../../test/openPage'
import { dropResponse } from '../../../test/visitMall'

test('reports an unknown result if deposit and balance are equal and the response is lost', async () => {
  const mall = createMall()
  const order = orders
    .all(mall.world)
    .find(({ status, role, needPayCents }) => status === 'CREATED' && role === 'DEALER' && needPayCents)
  const half = (order?.needPayCents ?? 0) / 2
  Object.assign(order ?? {}, { needPayCents: half, depositCents: half, balanceCents: half })
  await openPage('Cashier', { as: 'dealer', mall, params: { tradeOrderCode: order?.code, entityId: order?.entityId } })
  dropResponse('domain_trade2b_CommitCounterFunc')
  await press('确定支付')
  expect(await screen.findByText(/^暂时无法确认是否已支付/)).toBeTruthy()
})
