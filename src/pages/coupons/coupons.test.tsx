import { act, fireEvent, screen } from '@testing-library/react-native'
import { NavigationService } from '@/core/navigation'
import { goTo, openPage, press, settle } from '../../../test/openPage'

test('a buyer who has returned to the coupons sees the exchanged one, without being asked whether to use it', async () => {
  const mall = await openPage('MyCoupon', { as: 'customer' })
  await goTo('CouponExchange')
  let answer = () => {}
  const until = new Promise<void>(resolve => (answer = resolve))
  mall.force('marketing_ExchangeBenefitByCodeFlow', { until })
  fireEvent.changeText(screen.getByPlaceholderText('请输入优惠券兑换码'), 'LAOKE95ZHE202601')
  await press('兑换')
  act(() => NavigationService.goBack())
  await settle()
  answer()
  await settle()
  expect(screen.getByText('兑换成功')).toBeTruthy()
  expect(screen.getByText('已领取(3)')).toBeTruthy()
})
