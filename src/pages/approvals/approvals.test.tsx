import { screen, waitFor } from '@testing-library/react-native'
import { Toast } from '@/kit/Toast'
import { createMall } from '../../../backend/app'
import { flows } from '../../../backend/approvals'
import { openPage, press } from '../../../test/openPage'
import { dropResponse } from '../../../test/visitMall'

test('a decision counts even if its response is lost', async () => {
  const mall = createMall()
  const [flow] = flows(mall.world)
  await openPage('ApprovalDetail', { as: 'dealer', mall, params: { id: flow?.id, showAction: true } })
  await press('通过')
  dropResponse(`mobile-run?taskInstanceId=${flow?.tasks[0]?.id}`)
  await press('确定')
  // After a lost response, the lookup and the workflow take five seconds.
  expect(await screen.findByText('操作成功', {}, { timeout: 10_000 })).toBeTruthy()
  await waitFor(() => expect(screen.queryByText('拒绝')).toBeNull())
})

test('a rejection does not count as done if an approval whose response was lost came first', async () => {
  const mall = createMall()
  const [flow] = flows(mall.world)
  const [step] = flow?.tasks ?? []
  await openPage('ApprovalDetail', { as: 'dealer', mall, params: { id: flow?.id, showAction: true } })
  await press('通过')
  const online = global.fetch
  global.fetch = async (address, init) => {
    if (String(address).includes('mobile-run')) await online(address, init)
    throw new TypeError('Failed to fetch')
  }
  await press('确定')
  expect(step?.auditResult).toBe(true)
  // The dialog only closes once the lookup has failed, too.
  while (screen.queryByText('关闭')) {
    await press('关闭')
    await new Promise(resolve => setTimeout(resolve, 1000))
  }

  global.fetch = online
  const succeeded = jest.spyOn(Toast, 'success')
  await press('拒绝')
  await press('确定')
  // The page below the dialog shows the result.
  expect(await screen.findByText('审批通过', { includeHiddenElements: true })).toBeTruthy()
  expect(succeeded).not.toHaveBeenCalled()
})
