import { expect, type Mall, test } from './mall'

type Order = { id: number; tradeOrderCode: string; itemBusinessType?: string; tradeOrderLineList: { discounts?: object[] }[] }

async function findOrder(mall: Mall, isWanted: (order: Order) => unknown) {
  const query = [{ queryParams: { page: { no: 1, size: 50 } } }]
  const { data } = await mall.ask<{ data: Order[] }>('func/domain_trade2b_PageTradeOrderWebFunc', query)
  return data.find(isWanted)?.tradeOrderCode
}

test('a service is redeemed with its next code, and used codes are listed separately', async ({ page, mall }) => {
  await mall.signIn('customer')
  const code = await findOrder(mall, ({ itemBusinessType }) => itemBusinessType === 'SERVICE')
  await page.goto(`/buyer/order/service-detail/${code}`)
  await expect(page.getByText('剩余 2 次')).toBeVisible()
  await page.getByRole('button', { name: '使用记录' }).click()
  await expect(page.getByText(/已使用$/)).toHaveCount(1)
  await page.goto(`/buyer/order/vouchers/${code}`)
  await expect(page.getByText('卡密')).toHaveCount(3)
})

test('members of a group purchase see its progress, and others can join through its link', async ({ page, mall }) => {
  await mall.signIn('customer')
  const code = await findOrder(mall, ({ tradeOrderLineList: [line] }) => line?.discounts?.length)
  await page.goto(`/buyer/group/detail/${code}`)
  await expect(page.getByText('邀请1位好友即可拼团成功')).toBeVisible()
  await expect(page.getByRole('link', { name: '查看订单详情' })).toBeVisible()
  await page.getByRole('button', { name: '邀请好友参团' }).click()
  await expect(page.getByRole('img', { name: '二维码' })).toBeVisible()

  await mall.signIn('dealer')
  await page.reload()
  await page.getByRole('button', { name: '我要参团' }).click()
  await expect(page).toHaveURL(/items\/.*groupId=/)

  // Only members get a link to the order. A group whose time was already over shows no dialog.
  const info = { groupThreshold: 3, joinGroupNum: 2, groupExpiredAt: Date.now() - 1000 }
  await mall.force('group/purchasing/web/query/all', { answer: { groupInfo: { ...info, status: 'PROCESS' } } })
  await page.goto(`/buyer/group/detail/${code}`)
  await expect(page.getByText('00', { exact: true })).toHaveCount(3)
  await page.waitForTimeout(1500)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await mall.force('group/purchasing/web/query/all', { answer: { groupInfo: { ...info, status: 'EXPIRED' } } })
  await page.reload()
  await expect(page.getByRole('button', { name: '去逛逛' })).toBeVisible()
  await expect(page.getByRole('link', { name: '查看订单详情' })).toHaveCount(0)
})
