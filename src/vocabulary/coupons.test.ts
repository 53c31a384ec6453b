import { formatMessage } from '@/core/intl'
import { couponPeriod, couponThreshold, couponValidity } from './coupons'

test.each([
  ['满100.00可用', '{"conditions":[{"left":"QUANTITY","right":"2"},{"left":"AMOUNT","right":"100"}]}'],
  ['满3件可用', '{"conditions":[{"left":"QUANTITY","right":"3"}]}'],
  ['无金额门槛', '{"conditions":[{"left":"AMOUNT","right":"0"}]}'],
  ['无金额门槛', 'no JSON'],
])('the threshold reads %s', (text, useCondition) => {
  expect(formatMessage(...couponThreshold({ discount: { discountContents: [{ useCondition }] } }))).toBe(text)
})

test.each([
  ['领取后立即生效，领取7天后过期', { durationTypeDict: 'FIXDAY', intervalDays: 0, validDays: 7 }],
  ['领取7天后过期', { durationTypeDict: 'FIXDAY', intervalDays: 3, validDays: 7 }],
  ['本月有效', { durationTypeDict: 'FIXDAY', validDateDisplay: '本月有效' }],
  ['～2026-01-31 23:59', { endTime: new Date(2026, 0, 31, 23, 59).getTime() }],
])('the validity reads %s', (text, coupon) => {
  expect(couponValidity(coupon)).toBe(text)
})

test('a coupon without a start has not begun, and is valid up to and including its end', () => {
  expect(couponPeriod({ invalidAt: 5 }, 5)).toEqual({ hasBegun: false, isExpired: false })
  expect(couponPeriod({ validStartAt: 1, benefit: { couponCondition: { validEndAt: 4 } } }, 5)).toEqual({
    hasBegun: true,
    isExpired: true,
  })
})
