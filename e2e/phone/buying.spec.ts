import { test } from './test'

test('a customer signs in, orders an item, and pays with a picture of the transfer', async ({ openClient }) => {
  const phone = await openClient()
  await phone.open('items/2002/10035')
  await phone.tap('账号登录')
  await phone.type('账号/用户名/邮箱', '13800000001')
  await phone.type('密码', 'mall1234')
  await phone.tap('我已阅读并同意')
  await phone.tap('登录')
  await phone.tap('立即购买')
  await phone.tap('立即购买')
  await phone.tap('提交订单')

  // What is chosen from opens over the keyboard that the field has left behind.
  await phone.type('付款方联系人', '李想的会计')
  await phone.tap('请选择付款方式')
  await phone.tap('银行卡')
  await phone.tap('添加图片')
  await phone.tap('相册')
  await phone.waitFor(/^请上传图片1\/1/)
  await phone.tap('确定支付')
  await phone.waitFor('支付确认中，待审核')
})
