import { screen, waitFor } from '@testing-library/react-native'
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
