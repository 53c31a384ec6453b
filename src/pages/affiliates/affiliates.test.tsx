import { screen } from '@testing-library/react-native'
import { goTo, openPage, press } from '../../../test/openPage'

test('a newly accepted affiliate can promote items without a reload, and cannot apply again', async () => {
  const mall = await openPage('DistributionAudit', { as: 'purchaser' })
  await press('重新申请')
  await press('我已阅读并完全同意接受')
  await press('立即加入')
  await screen.findByText('审核中')
  mall.handleOrder('affiliate', 'accept')
  await goTo('DistributionSearch', { keyword: '乳胶漆' })
  expect((await screen.findAllByText('加入我的店铺')).length).toBeGreaterThan(0)
  await goTo('DistributionApply')
  await screen.findByText('进入分销首页')
})

test('tells a frozen affiliate about his status without showing the form', async () => {
  await openPage('DistributionApply', { as: 'supplier' })
  await screen.findByText('您的分销权限已被冻结')
  expect(screen.queryByText('立即加入')).toBeNull()
})
