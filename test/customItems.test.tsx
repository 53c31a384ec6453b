import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import { openPage, press } from './openPage'

test('a request for a custom item that is cancelled stays in its tab, and says so', async () => {
  await openPage('CustomApplyList', { as: 'dealer', params: { tab: 'AUDITING' } })
  const [cancel, ...others] = screen.getAllByText('取消申请')
  if (cancel) fireEvent.press(cancel)
  await press('确定')
  // One of the two is the name of a tab.
  await waitFor(() => expect(screen.getAllByText('已取消')).toHaveLength(2))
  expect(screen.getAllByText('取消申请')).toHaveLength(others.length)
  expect(screen.getAllByText('所属店铺')).toHaveLength(others.length + 1)
})
