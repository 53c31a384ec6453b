import { getRebateAccount, getRebateRuleAccount, getRebateUsage } from '@/pages/rebates/service'
import { visitMall } from '../test/visitMall'
import { orders } from './orders/orderBook'

test('orders use up the rebate accounts one after the other', async () => {
  const { world } = await visitMall('dealer')
  const before = await getRebateRuleAccount()
  const order = orders.all(world).find(({ entityId }) => entityId === 5002)
  const fund = world.funds.find(({ kind, entityId }) => kind === 'REBATE' && entityId === 5002)
  const cents = 300000
  if (!order || !fund) throw new Error('The dealer has no order, or no rebate')
  fund.cents -= cents
  order.payments.push({ id: 1, kind: 'REBATE', cents, at: world.now() })

  const after = await getRebateRuleAccount()
  expect(after?.totalAmt).toEqual(before?.totalAmt)
  expect(after?.availableAmt).toEqual({ value: fund.cents / 100 })
  expect(Number(after?.usedAmt?.value) - Number(before?.usedAmt?.value)).toBeCloseTo(cents / 100)

  const accounts = (await getRebateAccount({}))?.data?.slice(0, 2) ?? []
  const uses = await Promise.all(accounts.map(({ id }) => getRebateUsage({ rebateRuleAccountBO: { id } })))
  const parts = uses.map(answer => answer?.data?.find(({ sourceOrderCode }) => sourceOrderCode === order.code))
  expect(parts.reduce((sum, part) => sum + Number(part?.changeAmt?.value), 0)).toBeCloseTo(cents / 100)
})
