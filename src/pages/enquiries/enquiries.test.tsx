import { act, fireEvent, screen } from '@testing-library/react-native'
import { openPage, press } from '../../../test/openPage'

test('only asks about the enquiry that the buyer wants to accept now', async () => {
  const mall = await openPage('EnquiryBiddingList', { as: 'dealer' })
  const [first, second] = screen.getAllByText('接受')
  let answer = () => {}
  mall.force('b2b_campaign_QueryNewestInquiryOfferFunc', { until: new Promise<void>(resolve => (answer = resolve)) })
  fireEvent.press(first ?? screen.root)
  fireEvent.press(second ?? screen.root)
  expect(await screen.findByText(/^最新价/)).toBeTruthy()
  await press('关闭')
  answer()
  await act(() => new Promise(resolve => setTimeout(resolve, 300)))
  expect(screen.queryByText(/^最新价/)).toBeNull()
})
