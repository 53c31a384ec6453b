import type { MessageDescriptor, MessageValues } from '@/core/intl'
import { FORMAT, formatDate } from './dates'
import { formatPrice } from './formatPrice'

/** A coupon in a list: on offer, or in the buyer's wallet. */
export type CouponRecord = {
  /** Set only on coupons that the buyer owns. */
  id?: number
  /** The state since the buyer claimed it. */
  status?: 'NOTUSE' | 'USE' | 'INVALID' | 'DISABLE' | 'FREEZE'
  campaign?: { id?: number; campaignName?: string }
  benefit?: { id?: number; couponCondition?: { validStartAt?: number; validEndAt?: number } }
  coupon?: CouponDefinition
  discount?: { discountGroupDict?: string; discountContents?: DiscountContent[] }
  promotionCampaignID?: number
  validStartAt?: number
  invalidAt?: number
  /** The current order uses it. */
  checked?: boolean
  /** Why the current order cannot use it. */
  errorMsg?: string
}

type CouponDefinition = {
  id?: number
  couponId?: number
  couponName?: string
  /** "DISCOUNT" is a percentage, any other an amount. */
  couponTypeDict?: string
  notes?: string
  validDateDisplay?: string
  /** "FIXDAY": valid for a number of days after claiming. */
  durationTypeDict?: string
  intervalDays?: number
  validDays?: number
  couponStartDate?: number
  couponEndDate?: number
  startTime?: number
  endTime?: number
}
type DiscountContent = { discount?: { fee?: { value?: { value?: number } } }; useCondition?: string }

/** Whether the coupon's validity has begun or ended. */
export function couponPeriod({ validStartAt, invalidAt, benefit }: CouponRecord, now: number) {
  const start = validStartAt ?? benefit?.couponCondition?.validStartAt
  const end = invalidAt ?? benefit?.couponCondition?.validEndAt
  return { hasBegun: start !== undefined && now >= start, isExpired: end !== undefined && now > end }
}

export function couponValidity(coupon: CouponDefinition = {}) {
  const { validDays, validDateDisplay } = coupon
  if (coupon.durationTypeDict === 'FIXDAY' && (validDateDisplay || validDays !== undefined)) {
    if (validDateDisplay) return validDateDisplay
    return `${coupon.intervalDays === 0 ? '领取后立即生效，' : ''}领取${validDays}天后过期`
  }
  const start = coupon.couponStartDate || coupon.startTime
  const end = coupon.couponEndDate || coupon.endTime
  return [start, end].map(date => (date ? formatDate(date, '', FORMAT.mDate) : '')).join('～')
}

/** The minimum order for using the coupon. */
export function couponThreshold({ discount }: CouponRecord): [MessageDescriptor, MessageValues?] {
  const conditions = readConditions(discount?.discountContents?.[0]?.useCondition)
  const least = (kind: string) => Number(conditions.findLast(({ left }) => left === kind)?.right ?? 0)
  if (least('AMOUNT') > 0) {
    const fee = formatPrice({ price: least('AMOUNT'), needComma: false })
    return [{ id: 'common.couponItem.overAmount', defaultMessage: '满{fee}可用' }, { fee }]
  }
  if (least('QUANTITY') > 0) {
    return [{ id: 'common.couponItem.overQuantity', defaultMessage: '满{quantity}件可用' }, { quantity: least('QUANTITY') }]
  }
  return [{ id: 'common.couponItem.threshold', defaultMessage: '无金额门槛' }]
}

function readConditions(text = '{}'): { left?: string; right?: string }[] {
  try {
    const { conditions } = JSON.parse(text) ?? {}
    return Array.isArray(conditions) ? conditions : []
  } catch {
    return []
  }
}
