import type { Page } from '@playwright/test'
import { expect, loseResponse, test, waitOutDoubleTap } from './mall'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/** Ignores the pages below. */
const shown = (page: Page, text: string | RegExp) => page.getByRole('main').getByText(text)

test('a buyer and a shop negotiate until they agree, or until the shop declines', async ({ page, mall }) => {
  await mall.signIn('dealer')
  const offers: unknown[] = []
  page.on('request', request => {
    if (request.url().endsWith('InquiryPurchaserOfferFunc')) offers.push(request.postDataJSON())
  })
  await page.goto('/user/enquiry-bidding')
  const enquiry = page.getByRole('link').filter({ hasText: 'XJ5002001' })
  await expect(enquiry).toContainText('待报盘')
  await enquiry.getByRole('button', { name: '报盘' }).click()
  await page.getByRole('textbox', { name: '报盘数量' }).fill('300')
  await button(page, '确定').click()
  await expect(page.getByText('报盘数量或报盘价格不能为空')).toBeVisible()
  await page.getByRole('textbox', { name: '报盘价格' }).fill('20.50')
  await button(page, '确定').dblclick()
  await expect(page.getByText('报盘成功')).toBeVisible()
  expect(offers).toEqual([[{ qty: '300', amt: '20.50', inquiryDetailId: expect.anything() }]])
  await expect(enquiry).toContainText('待还盘')
  await expect(enquiry.getByRole('button', { name: '接受' })).toHaveCount(0)

  await mall.moveOrder('XJ5002001', 'offer', '21.8', '280')
  await enquiry.getByText('商品').click()
  await button(page, '接受').click()
  await expect(page.getByText('最新价：￥21.8，最新量：280')).toBeVisible()
  // The buyer accepts only the offer on screen, not a later one.
  await mall.moveOrder('XJ5002001', 'offer', '99.5', '280')
  await button(page, '确定').click()
  await expect(page.getByText('最新价：￥99.5，最新量：280')).toBeVisible()
  await button(page, '确定').click()
  await expect(shown(page, '待完成')).toBeVisible()
  await expect(button(page, '报盘')).toHaveCount(0)

  await mall.moveOrder('XJ5002002', 'refuse')
  await page.goBack()
  await expect(enquiry).toContainText('待完成')
  await expect(page.getByRole('link').filter({ hasText: 'XJ5002002' })).toContainText('供应商拒绝')
})

async function bid(page: Page, amt: string) {
  await button(page, '报价').click()
  await page.getByRole('textbox', { name: '数量' }).fill('100')
  await page.getByRole('textbox', { name: '价格' }).fill(amt)
  await button(page, '确定').click()
}

test('two bidders outbid each other, and a bid counts once even if its response is lost', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/items/2002/10036')
  await button(page, '参加活动').click()
  await page.route('**/b2b_campaign_AuctionPurchaserOfferFunc', loseResponse, { times: 1 })
  await bid(page, '150')
  await expect(page.getByText('报价成功')).toBeVisible()

  await mall.signIn('bigConsumer')
  await page.goto('/items/2002/10036')
  await bid(page, '150.5')
  await expect(page.getByText('报价不能低于151元')).toBeVisible()
  await waitOutDoubleTap(page)
  await page.getByRole('textbox', { name: '价格' }).fill('151')
  await button(page, '确定').click()
  await expect(page.getByText('报价成功')).toBeVisible()

  await page.goto('/user/bidding-detail?itemId=8001')
  await page
    .getByRole('button', { name: /^销售属性/ })
    .first()
    .click()
  await expect(page.getByText(/^(领先|淘汰)$/)).toHaveText(['领先', '淘汰', '淘汰', '淘汰'])
  await expect(page.getByText(/^(京城宏达建材经营部|远诚地产集团|华北采购中心)$/)).toHaveText([
    '远诚地产集团',
    '京城宏达建材经营部',
    '华北采购中心',
    '远诚地产集团',
  ])
})

test('the first buyer wins the lot of a Dutch auction', async ({ page, mall }) => {
  const deal = button(page, '成交')
  for (const bidder of ['dealer', 'bigConsumer'] as const) {
    await mall.signIn(bidder)
    await page.goto('/items/2003/10118')
    await button(page, '参加活动').click()
    await expect(button(page, '已参加')).toBeVisible()
    if (bidder === 'dealer') {
      await deal.click()
      await button(page, '确定').click()
      await expect(page.getByText('报价成功')).toBeVisible()
    }
    await expect(deal).toBeDisabled()
  }
})

async function decide(page: Page, word: string, remark: string) {
  await button(page, word).first().click()
  const box = page.getByRole('dialog')
  await box.getByRole('textbox').fill(remark)
  const taken = page.waitForResponse('**/mobile-run?*')
  await box.getByRole('button', { name: '确定' }).dblclick()
  await taken
  await page.clock.fastForward(2000)
  await expect(page.getByText('操作成功')).toBeVisible()
  await expect(box).toHaveCount(0)
}

test('three people decide one after the other, and the last one rejects', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.clock.install()
  await page.goto('/user/approval-list')
  const open = button(page, '通过')
  await expect(open).toHaveCount(10)
  await decide(page, '通过', '资料已核对')

  for (const [approver, word, remark] of [
    ['subAccount', '通过', '同意'],
    ['bigConsumer', '拒绝', '额度不足'],
  ] as const) {
    await mall.signIn(approver)
    await page.goto('/user/approval-list')
    await page.getByText('新增合作伙伴审批').first().click()
    await expect(shown(page, '待我审批')).toBeVisible()
    await decide(page, word, remark)
    await expect(button(page, word)).toHaveCount(0)
  }
  await expect(shown(page, /^审批(通过|未通过|结束)$/)).toHaveText(['审批通过', '审批通过', '审批未通过', '审批结束'])
  for (const remark of ['资料已核对', '同意', '额度不足']) await expect(shown(page, `审批意见：${remark}`)).toBeVisible()

  // The latest workflows are all in progress, so closed ones only appear on a later page.
  await mall.signIn('dealer')
  await page.goto('/user/approval-list')
  await page.getByRole('tab', { name: '已完结' }).click()
  const ended = page.getByText('完结时间')
  await expect(ended.nth(5)).toBeVisible()
  // Switching tabs starts at the top of the list.
  await ended.nth(5).hover()
  await page.mouse.wheel(0, 3000)
  await expect(ended.first()).not.toBeInViewport()
  await page.getByRole('tab', { name: '未完结' }).click()
  await page.getByRole('tab', { name: '已完结' }).click()
  await expect(ended.first()).toBeInViewport()
})

test('a double tap on 报价 opens the page without bidding', async ({ page, mall }) => {
  await mall.signIn('bigConsumer')
  await page.goto('/items/2002/10036')
  const bids: string[] = []
  page.on('request', request => void (request.url().includes('PurchaserOfferFunc') && bids.push(request.url())))
  const { x = 0, y = 0 } = (await page.getByRole('button', { name: '报价' }).boundingBox()) ?? {}
  await page.mouse.click(x + 90, y + 20)
  await page.waitForTimeout(220)
  await page.mouse.click(x + 90, y + 20)
  await expect(page.getByRole('textbox', { name: '价格' })).toBeVisible()
  await page.waitForTimeout(300)
  expect(bids).toEqual([])
})
