import { modeOf, type PickUp, questionsBeforeSubmit, remarksOf, toRequest, totalsOf } from './pickUp'
import type { DeliveryOrderLine } from './service'

const line = (fields: Partial<DeliveryOrderLine> = {}): DeliveryOrderLine => ({
  tradeOrderLineId: 1,
  thisDeliveryNum: 1,
  deliveryMode: '02',
  deliveryAddress: { id: 1 },
  receivingAddress: { id: 1 },
  ...fields,
})
const titles = (pickUp: PickUp) => questionsBeforeSubmit(toRequest(pickUp, {}))?.map(([title]) => title)

test('weight and volume are exact', () => {
  const lines = [line({ thisDeliveryNum: 5, grossWeight: 300.08 }), line({ thisDeliveryNum: 3, grossWeight: 4 })]
  expect(totalsOf(lines)).toEqual({ totalDeliveryWeight: 1512.4, totalDeliveryVolume: 0 })
})

test('if the shop delivers one line, it delivers all of them, and no truck is submitted', () => {
  const lines = [line(), line({ deliveryMode: '01' })]
  expect(modeOf(lines)).toBe('01')
  const order = toRequest({ lines, vehicle: { fullCapacity: 1 } }, { vehicleTransportation: { fullCapacity: 1 } })
  expect(order).toMatchObject({ deliveryMode: '01', distributeVehicleType: 'SHOP' })
  expect(order).not.toHaveProperty('vehicleTransportation')
})

test.each([
  ['fits with room left', 1500.4, ['载重校验', '确认提交']],
  ['is too heavy', 2000.6, undefined],
  ['fills the truck', 2000, ['确认提交']],
])('a load that %s', (_, grossWeight, expected) => {
  expect(titles({ lines: [line({ grossWeight })], vehicle: { fullCapacity: 2 } })).toEqual(expected)
})

test('the remaining capacity is formatted plainly, and differences between the lines need confirmation', () => {
  const vehicle = { fullCapacity: 2, fullVolume: 10 }
  const questions = questionsBeforeSubmit(toRequest({ lines: [line({ grossWeight: 1500.4, standardVolume: 3.6 })], vehicle }, {}))
  expect(questions?.[0]?.[1]).toBe('提货重量距离满载条件还差500kg,提货体积距离满载条件还差6m³,是否继续?')
  const others = line({ deliveryAddress: { id: 2 }, fullReceivingAddress: '后门', deliveryMode: '01' })
  expect(titles({ lines: [line(), others] })).toEqual(['注意', '注意', '注意', '确认提交'])
})

test('remarks contain the order number, and are included once per order', () => {
  const of = (tradeOrderNo: string, orderBuyerRemarks?: string) => line({ tradeOrderNo, orderBuyerRemarks })
  expect(remarksOf([of('A', '早上送'), of('B'), of('C', '带吊车'), of('A', '别的'), of('B', '晚了')])).toBe('A:早上送;C:带吊车;')
})
