import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { NavigationService } from '@/core/navigation'
import { openPage, press, settle } from '../../../test/openPage'

test('a cancelled request stays in its tab and is marked as cancelled', async () => {
  await openPage('CustomApplyList', { as: 'dealer', params: { tab: 'AUDITING' } })
  const [cancel, ...others] = screen.getAllByText('取消申请')
  if (cancel) fireEvent.press(cancel)
  await press('确定')
  // One is the name of a tab. Compares only numbers, because printing the elements of a failed attempt takes a second.
  await waitFor(() => expect(screen.getAllByText('已取消').length).toBe(2))
  expect(screen.getAllByText('取消申请')).toHaveLength(others.length)
  expect(screen.getAllByText('所属店铺')).toHaveLength(others.length + 1)
})

test('removes a cancelled request from the list, even if the user goes back before the response', async () => {
  const mall = await openPage('CustomApplyList', { as: 'dealer', params: { tab: 'AUDITING' } })
  const waiting = screen.getAllByText(/^定制申请单号/)
  if (waiting[0]) fireEvent.press(waiting[0])
  await settle()
  fireEvent.press(screen.getAllByText('取消申请').at(-1) ?? screen.root)
  let answer = () => {}
  mall.force('cancel', { until: new Promise<void>(resolve => (answer = resolve)) })
  await press('确定')
  act(() => NavigationService.pop())
  await settle()
  expect(screen.getAllByText(/^定制申请单号/)).toHaveLength(waiting.length)
  answer()
  await waitFor(() => expect(screen.getAllByText(/^定制申请单号/).length).toBe(waiting.length - 1))
})
