import { expect, test } from './mall'

test('an article can be searched by title and read, and its scripts do not run', async ({ page, mall }) => {
  const told: string[] = []
  page.on('dialog', dialog => dialog.dismiss().then(() => told.push(dialog.message())))
  await page.goto('/article-center')
  await page.getByRole('tab', { name: '施工指南' }).click()
  await expect(page.getByRole('link', { name: /卫生间防水/ })).toBeVisible()
  await expect(page.getByRole('link', { name: /春节期间/ })).toHaveCount(0)

  await page.getByRole('button', { name: '请输入文章标题' }).click()
  await page.getByRole('searchbox', { name: '请输入文章标题' }).fill('防水')
  await page.keyboard.press('Enter')
  await expect(page).toHaveURL(/keyword=/)
  const text = '<div style="width: 790px"><p>闭水试验</p><table><td style="min-width: 790px">1</td></table></div>'
  await mall.force('cms2b_QueryCmsMiscArticleDetailFlow', {
    answer: { title: '防水', createdAt: 0, content: `${text}<img src="x" onerror="alert(1)"><script>alert(2)</script>` },
  })
  await page.getByRole('link', { name: /卫生间防水/ }).click()
  const article = page.frameLocator('iframe')
  await expect(article.getByText('闭水试验')).toBeVisible()
  expect(told).toEqual([])
  // The article was written for computers, but fits a phone. Its table scrolls.
  const widths = (part: string) => article.locator(part).evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)
  expect(await widths('html')).toBe(0)
  expect(await widths('div:has(> table)')).toBeGreaterThan(300)

  await page.goto('/article-center')
  await page.getByRole('button', { name: '请输入文章标题' }).click()
  await expect(page.getByRole('dialog').getByRole('button', { name: '防水' })).toBeVisible()
})

test('releases link to each other, and a missing one shows a message', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/content-news?id=72')
  await expect(page.getByRole('tab', { name: '微水泥系列' })).toHaveAttribute('aria-selected', 'true')
  await page.getByRole('tab', { name: '相关最新发行' }).click()
  await page.getByRole('link', { name: '往期系列' }).click()
  await expect(page.getByText('未找到相关最新发行。')).toBeVisible()
  await page.getByRole('link', { name: '相关系列' }).click()
  await expect(page.getByRole('tab', { name: '静音门窗系列' })).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByRole('tab', { name: '相关最新发行' })).toHaveAttribute('aria-selected', 'true')
})
