import { getBuyerOrderStatus, getBuyerOrderStatusTip, getOrderStatusIcon } from './orderStatus'

const pickUp = { deliveryMode: 'SITE_PICK_UP' }

test.each([
  ['UN_DELIVERY', {}, '待发货'],
  ['UN_DELIVERY', pickUp, '待备货'],
  ['COMPLETE', {}, '未知状态'],
  ['COMPLETE', pickUp, '已核销'],
  ['DONE', pickUp, '已完成'],
  ['PENDING_PAY', {}, '待付款'],
  ['PENDING_PAY', { ...pickUp, isPreSale: true }, '待支付订金'],
  ['TO_BE_RECEIVED', { isPreSale: true }, '待收货'],
  [201, {}, '待支付尾款'],
  ['201', {}, '待支付尾款'],
  ['', {}, undefined],
])('%s of %j reads %s', (status, order, text) => expect(getBuyerOrderStatus(status, order)?.defaultMessage).toBe(text))

test('only some states have a hint or an icon', () => {
  expect(getBuyerOrderStatusTip('TO_BE_RECEIVED')?.defaultMessage).toBe('商品正在飞奔而来')
  expect(getBuyerOrderStatusTip('CLOSED')).toBeUndefined()
  expect(getOrderStatusIcon('PICKING')).toMatchObject({ path: expect.anything(), size: { width: 113, height: 113 } })
  expect(getOrderStatusIcon(600).path).toBeDefined()
  expect(getOrderStatusIcon('600')).toEqual({ path: undefined, size: { width: 113, height: 113 } })
})
