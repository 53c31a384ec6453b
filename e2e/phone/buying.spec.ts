import { addresses } from '../../backend/addresses'
import { orders } from '../../backend/orders/orderBook'
import type { Phone } from './phone'
import { expect, test } from './test'

async function signIn(phone: Phone, mobile: string) {
  await phone.tap('账号登录')
  await phone.type('账号/用户名/邮箱', mobile)
  await phone.type('密码', 'mall1234')
  await phone.tap('我已阅读并同意')
  await phone.tap('登录')
}

test('a customer signs in, orders an item, and submits a bank transfer, even if the session expires', async ({
  openClient,
  mall,
}) => {
  const phone = await openClient()
  await phone.open('items/2002/10035')
  await signIn(phone, '13800000001')
  await phone.tap('立即购买')
  await phone.tap('立即购买')
  await phone.tap('提交订单')

  // The sheet opens while the keyboard from the previous field is still visible.
  await phone.type('付款方联系人', '李想的会计')
  await phone.tap('请选择付款方式')
  await phone.tap('银行卡')
  await phone.tap('添加图片')
  await phone.tap('相册')
  await phone.waitFor(/^请上传图片1\/1/)
  mall.force('domain_trade2b_CommitCounterFunc', { status: 401 })
  await phone.tap('确定支付')
  await signIn(phone, '13800000001')
  await phone.waitFor('李想的会计')
  await phone.tap('确定支付')
  await phone.waitFor('支付确认中，待审核')
})

test('a contract order keeps its quantities when the warehouse changes, and when the buyer signs in again', async ({
  openClient,
  mall,
}) => {
  const phone = await openClient('dealer')
  await phone.open('user/contract?tab=EXECUTING')
  await phone.tap('下单')
  await phone.tap('请选择')
  await phone.tap('华北区域公司')
  await phone.type('40', '5')
  const saleStockList = [{ storeHouseId: 1, canSaleQty: 0, address: { detailAddress: '空仓' } }]
  mall.force('b2b_item_QuerySkuStoreInfoFunc', { answer: { saleStockList } })
  await phone.tap('选择发货地')
  await phone.tap(/^空仓/)
  await phone.waitFor('下单数量: 0桶')
  await phone.tap('空仓')
  await phone.tap(/石家庄中转仓/)
  await phone.waitFor('下单数量: 5桶')

  await phone.type('5', '3')
  await phone.tap(/石家庄/)
  await phone.tap(/北京大兴仓/)
  await phone.tap('虹木 儿童房内墙乳胶漆')
  await phone.waitFor('下单数量: 3桶')

  mall.force('domain_trade2b_ValidateTradeOrderFunc', { status: 401 })
  await phone.tap('确定')
  await signIn(phone, '13800000002')
  await phone.tap('确定')
  await phone.waitFor('×3桶(3桶)')
})

const failures = [
  ['fails', { status: 500 }],
  ['returns nothing', { answer: null }],
] as const
for (const [problem, response] of failures)
  test(`if looking up a lost order ${problem}, the buyer decides whether to try again`, async ({ openClient, mall }) => {
    const phone = await openClient('dealer')
    mall.force('domain_trade2b_PageTradeOrderWebFunc', { ...response, times: 9 })
    mall.force('domain_trade2b_CreateTradeOrderWebFunc', { answer: null })
    await phone.open('items/2002/10035')
    await phone.tap('立即购买')
    await phone.tap('立即购买')
    await phone.tap('提交订单')
    await phone.waitFor('暂时无法确认是否已提交订单，请稍后重试，或查看“我的订单”')
    await phone.tap('提交订单')
    await phone.tap('再试一次')
    await phone.waitFor('确定支付')
  })

test('an order page below the cashier is updated after the payment', async ({ openClient }) => {
  const phone = await openClient('dealer')
  await phone.open('buyer/orders?tab=unpaid')
  await phone.tap('筑友优选 云海灰通体抛釉砖')
  await phone.tap('立即支付')
  await phone.tap('确定支付')
  await phone.tap('查看订单')
  await phone.waitFor('请等待专属人员接单处理')
  await phone.back()
  await phone.waitFor('请等待专属人员接单处理')
  expect(phone.shows('立即支付')).toBe(false)
})

test('a quantity typed in the cart is ordered, even if the keyboard was closed before', async ({ openClient }) => {
  const phone = await openClient('dealer')
  await phone.tap('购物车')
  await phone.type('24', '36')
  await phone.back()
  await phone.tap(/^去结算/)
  await phone.waitFor('提交订单')
  await phone.waitFor('×36片(36片)')
})

test('a typed quantity that is not for sale is corrected with a notice', async ({ openClient }) => {
  const phone = await openClient('dealer')
  await phone.open('items/2002/10035')
  await phone.tap('立即购买')
  await phone.type('数量', '75')
  await phone.tap('立即购买')
  await phone.waitFor('下单数量已调整为80张')
  await phone.waitFor('×80张(80张)')
})

test('plus after typing a quantity is not reported as a correction', async ({ openClient }) => {
  const phone = await openClient('dealer')
  await phone.open('items/2001/10004')
  await phone.tap('立即购买')
  await phone.type('数量', '30')
  await phone.tap('增加')
  await phone.tap('立即购买')
  await phone.waitFor('×31片(31片)')
  expect(phone.shows(/已调整/)).toBe(false)
})

test('the cart offers to sign in after the session has expired', async ({ openClient, mall }) => {
  const phone = await openClient('dealer')
  mall.world.sessions.clear()
  for (const openCart of [() => phone.tap('购物车'), () => phone.open('buyer/cart')]) {
    await openCart()
    await phone.waitFor('当前未登录，登录后商品将合并到您的账号中')
  }
  // Closing the sign-in page returns to the cart.
  await phone.tap('登录')
  await phone.tap('关闭')
  await phone.waitFor('当前未登录，登录后商品将合并到您的账号中')
  expect(phone.shows('首页')).toBe(false)
})

test('an order is only sent to the displayed address, and another one can be selected if that was deleted', async ({
  openClient,
  mall,
}) => {
  const phone = await openClient('customer')
  const colleague = mall.visit('customer')
  const customer = mall.world.accounts.find(({ key }) => key === 'customer')
  const [first, second] = addresses.of(mall.world, customer).map(({ id }) => id)
  const change = (operation: string, address: object) =>
    colleague(`/api/orvane/${operation}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify([address]),
    })

  await phone.open('address/select')
  await phone.tap(/中山东路39号/)
  await phone.open('items/2001/10001')
  await phone.tap('立即购买')
  await phone.tap('立即购买')
  await phone.waitFor('提交订单')
  await change('flow/b2b_partner_DealerShippingAddressEditFlow', { id: second, detailAddress: '完全另一处1号' })
  await phone.tap('提交订单')
  await phone.waitFor(/^收货地址变为：.*完全另一处1号$/)
  await phone.tap('确定')

  await change('logicController/b2b_partner_MallAddressController/delete', { id: second })
  await phone.tap('提交订单')
  await phone.tap('选择收货地址')
  await phone.tap(/现代城/)
  await phone.tap('提交订单')
  await phone.waitFor('确定支付')
  expect(orders.of(mall.world, customer).at(-1)?.address?.id).toBe(first)
})
