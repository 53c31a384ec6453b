import { act, fireEvent, screen } from '@testing-library/react-native'
import { NavigationService } from '@/core/navigation'
import { goTo, openPage, press, settle } from '../../../test/openPage'

test('asks whether to use an exchanged coupon only while the buyer is on the page', async () => {
  const mall = await openPage('MyCoupon', { as: 'customer' })
  await goTo('CouponExchange')
  let answer = () => {}
  const until = new Promise<void>(resolve => (answer = resolve))
  mall.force('marketing_ExchangeBenefitByCodeFlow', { until, answer: { success: true, activityId: 1 } })
  fireEvent.changeText(screen.getByPlaceholderText('请输入优惠券兑换码'), 'ABCDEFGH12345678')
  await press('兑换')
  act(() => NavigationService.goBack())
  answer()
  await settle()
  expect(screen.getByText('兑换成功')).toBeTruthy()
})
