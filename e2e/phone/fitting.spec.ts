import { expect, test } from './test'

const small = { size: { width: 320, height: 568 }, keyboard: 300 }

test('above the keyboard the buttons of a dialog and notices stay visible', async ({ openClient }) => {
  const phone = await openClient('customer', small)
  await phone.open('buyer/orders')
  await phone.tap('已签收')
  await phone.tap('评价')
  // The dialog grows with the text.
  await phone.type('请输入评价内容', '瓷砖很平整，颜色也正。'.repeat(15))
  await phone.tap('提交')
  await phone.waitFor('请选择评分星级')
})

test('above a keyboard that stays open the buttons of a dialog stay visible', async ({ openClient }) => {
  const phone = await openClient('dealer')
  await phone.open('buyer/delivery/order/create')
  for (const name of [
    /^提货店铺/,
    '森屿板材门窗馆',
    /^期望到货日期/,
    '确定',
    '下一步',
    '添加产品',
    '筑友优选 浅灰纸面石膏板',
    '确定',
  ])
    await phone.tap(name)
  await phone.tap(/本次提货数量$/)
  await phone.scroll(/^收货详细地址/, { y: 60 })
  // The input of the dialog takes over the keyboard from the quantity.
  await phone.tap('修改详细地址')
  await phone.tap('保存')
  expect(phone.shows('保存')).toBe(false)
})

test('above the keyboard the last field and the buttons of a drawer stay visible', async ({ openClient }) => {
  const phone = await openClient('foreman', small)
  await phone.open('search?keyword=水泥')
  await phone.tap('筛选')
  await phone.scroll('容量', { y: 1000 })
  await phone.type('最高', '50')
  expect(phone.shows('50')).toBe(true)
  await phone.tap('确定')
})

test('above the keyboard a multi-line field stays visible', async ({ openClient }) => {
  const phone = await openClient('dealer', small)
  await phone.open('buyer/comments')
  await phone.tap('评价')
  await phone.type('分享你的看法，给其他人一个参考哦~', '很平整')
  await phone.waitFor('很平整')
})

test('scrolling across a field does not open the keyboard', async ({ openClient }) => {
  const phone = await openClient('customer', small)
  await phone.open('merchant/apply')
  await phone.scroll('企业名称', { y: 100 })
  expect(phone.screen.keyboard).toBe(0)
})

test('a folded phone shows both columns of goods', async ({ openClient }) => {
  const phone = await openClient('dealer', { size: { width: 720, height: 800 } })
  await phone.open('search?keyword=水泥')
  await phone.waitFor(/^筑友优选/)
  await phone.resize({ width: 390, height: 844 })
  expect(phone.shows(/^固石/)).toBe(true)
  expect(phone.shows(/^筑友优选/)).toBe(true)
})
