import { expect, loseResponse, test } from './mall'

test('a received order is reviewed line by line, and a review without a reply can be extended', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/comments')
  const waiting = page.getByRole('article').filter({ has: page.getByRole('button', { name: '评价' }) })
  await expect(waiting).not.toHaveCount(0)
  const before = await waiting.count()
  await waiting.first().getByRole('button', { name: '评价' }).click()

  // Of the selected files, one is too large, one is no image, and one fails to upload. The others are kept.
  const picture = (name: string, size = 100) => ({ name, mimeType: 'image/png', buffer: Buffer.alloc(size) })
  await mall.force('/api/vantle/files/upload', { status: 500, times: 2 })
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '添加图片' }).first().click()
  await (await chooser).setFiles([
    picture('a.png', 2e6),
    picture('b.txt'),
    ...['c', 'd', 'e'].map(name => picture(`${name}.png`)),
  ])
  await expect(page.getByText('请上传图片2/6')).toBeVisible()

  const texts = page.getByRole('textbox')
  await texts.first().fill('板面平整')
  const lines = await texts.count()
  await page.getByRole('button', { name: '提交' }).click()
  if (lines > 1) await expect(page.getByText('还有商品未评价哦')).toBeVisible()
  for (let line = 1; line < lines; line++) await texts.nth(line).fill(`第${line + 1}件也很好`)
  await page.getByRole('radio', { name: '4星' }).first().click()
  await page.route('**/bbc_trade_BatchCreateTradeOrderLineCommentFlow', loseResponse, { times: 1 })
  await page.getByRole('button', { name: '提交' }).dblclick()

  await expect(page.getByText('评价中心')).toBeVisible()
  await expect(waiting).toHaveCount(before - 1)
  await page.getByRole('tab', { name: '已评价' }).click()
  const review = page.getByRole('article').filter({ hasText: '板面平整' }).first()
  await expect(review.getByLabel('4星')).toBeVisible()
  await review.getByRole('button', { name: '追加评论' }).click()
  await expect(page.getByText('商品描述')).toHaveCount(0)
  await page.getByRole('textbox').fill('用了一周，依然满意')
  await page.route('**/bbc_trade_BatchCreateTradeOrderLineCommentFlow', loseResponse, { times: 1 })
  await page.getByRole('button', { name: '提交' }).click()
  await expect(review.getByText('用了一周，依然满意')).toBeVisible()
  await expect(review.getByRole('button', { name: '追加评论' })).toHaveCount(0)
})
