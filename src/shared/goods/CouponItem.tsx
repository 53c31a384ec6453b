import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { refresh, useCommonData } from '@/core/commonData'
import { defineMessage, type MessageDescriptor, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { func } from '@/core/operations'
import { RequestError } from '@/core/request'
import { useUser } from '@/core/session'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import { startWaiting } from '@/shared/reading/startWaiting'
import { useAction } from '@/shared/reading/useAction'
import { useNow } from '@/shared/reading/useNow'
import { type CouponRecord, couponPeriod, couponThreshold, couponValidity } from '@/vocabulary/coupons'
import { formatPrice } from '@/vocabulary/formatPrice'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** Ids of the coupons claimed since the client started, so that lists mark them as claimed. */
    claimedCoupons: (number | undefined)[]
  }
}

type Props = {
  data?: CouponRecord
  /** Shows a button to claim the coupon instead of its state. */
  needReceive?: boolean
  /** Shows why it cannot be used. */
  showReason?: boolean
  /** "normal" shows the coupon in colour whatever its state. The others have no effect. */
  bgType?: 'normal' | 'gray' | 'apply'
  /** The variant for a campaign's page, which already shows the campaign's name. */
  isApply?: boolean
}

export function CouponItem({ data = {}, needReceive, showReason, bgType, isApply }: Props) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  const { status, coupon = {}, discount, campaign, errorMsg } = data
  const period = couponPeriod(data, useNow())
  const isBright = (status === 'NOTUSE' && !period.isExpired) || bgType === 'normal' || !!isApply
  const isRefused = !!showReason && !!errorMsg
  const colour = (own: string) => ({ color: isBright ? own : themes.$white })
  const group = groups[discount?.discountGroupDict ?? '']
  const notes = isApply ? coupon.notes : campaign?.campaignName

  return (
    <View style={styles.coupon}>
      <View style={[styles.ticket, !isBright && styles.spent, isApply && styles.claim, isRefused && styles.dimmed]}>
        {group && <Text style={[styles.group, !isBright && styles.groupSpent]}>{formatMessage(group)}</Text>}
        <View style={styles.left}>
          {isApply ? (
            <Text numberOfLines={1} style={styles.title}>
              {coupon.couponName}
            </Text>
          ) : (
            <Value data={data} colour={colour} />
          )}
          <Text numberOfLines={2} style={[styles.small, colour(isApply ? themes.$badgeYellowColor : themes.$colorText)]}>
            {couponValidity(coupon)}
          </Text>
        </View>
        {needReceive ? <Claim data={data} isApply={isApply} /> : <State data={data} period={period} />}
      </View>
      {!(isApply && !coupon.notes) && (
        <View style={[styles.notes, !isBright && styles.notesSpent, isApply && styles.notesClaim, isRefused && styles.dimmed]}>
          <View style={styles.notesRow}>
            <Text
              numberOfLines={isApply ? (isOpen ? undefined : 2) : 1}
              style={[styles.small, styles.fill, colour(themes.$colorBtnText)]}
            >
              {notes}
            </Text>
            <Pressable label="使用说明" aria-expanded={isOpen} onPress={() => setOpen(!isOpen)}>
              <Icon type={isOpen ? 'up' : 'down'} size="xxs" style={colour(themes.$colorBtnText)} />
            </Pressable>
          </View>
          {isOpen && !isApply && (
            <Text numberOfLines={5} style={[styles.small, colour(themes.$colorTextAssist)]}>
              {coupon.notes}
            </Text>
          )}
        </View>
      )}
      {isRefused && (
        <Text numberOfLines={2} style={styles.reason}>
          {errorMsg}
        </Text>
      )}
    </View>
  )
}

/** The discount and its threshold. */
function Value({ data, colour }: { data: CouponRecord; colour: (own: string) => object }) {
  const { formatMessage } = useIntl()
  const { discount, useCondition } = data.discount?.discountContents?.[0] ?? {}
  const figure = discount?.fee?.value?.value
  const isNamed = figure === undefined && !!data.coupon?.couponName
  const price = String(formatPrice({ price: figure, needComma: false }) ?? '')
  // Leaves room for the threshold next to a large amount.
  const red = [price.length > 7 && styles.large, colour(themes.$red)]
  return (
    <View style={styles.value}>
      {isNamed ? (
        <Text numberOfLines={1} style={styles.title}>
          {data.coupon?.couponName}
        </Text>
      ) : data.coupon?.couponTypeDict === 'DISCOUNT' ? (
        <Text style={[styles.figure, red]}>
          {figure}
          <Text style={styles.unit}>{formatMessage({ id: 'common.couponItem.off', defaultMessage: '折' })}</Text>
        </Text>
      ) : (
        <Text style={[styles.figure, red]}>
          <Text style={styles.sign}>￥</Text>
          {price}
        </Text>
      )}
      {/* If only the name is known, there is no threshold to show. */}
      {(!isNamed || !!useCondition) && (
        <Text numberOfLines={2} style={[styles.small, styles.fill, colour(themes.$colorText)]}>
          {formatMessage(...couponThreshold(data))}
        </Text>
      )}
    </View>
  )
}

function Claim({ data: { coupon, promotionCampaignID }, isApply }: Pick<Props, 'isApply'> & { data: CouponRecord }) {
  const { formatMessage } = useIntl()
  const user = useUser()
  const { claimedCoupons = [] } = useCommonData()
  const couponID = coupon?.couponId ?? coupon?.id
  const claim = useAction(
    async () => {
      const isWaiting = startWaiting()
      const showClaimed = () => void refresh('claimedCoupons', (ids = []) => [...ids, couponID])
      try {
        await receiveCoupon({ couponID, promotionCampaignID, userID: user?.id })
        showClaimed()
        Toast.info(formatMessage({ id: 'common.couponItem.applySuccess', defaultMessage: '领取成功' }))
      } catch (error) {
        // The backend only reports an already claimed coupon in its message text.
        if (error instanceof RequestError && error.message.includes('已领取')) showClaimed()
        if (!(error instanceof RequestError) || user) throw error
        const text = formatMessage({ id: 'common.couponItem.login', defaultMessage: '请登录后再领取优惠券。' })
        await new Promise<void>(read => Toast.info(text, 2, read))
        if (isWaiting()) NavigationService.navigate('Login')
      }
    },
    { isCounted: true },
  )
  if (claimedCoupons.includes(couponID)) {
    return (
      <Text style={[styles.claimed, isApply && styles.yellow]}>
        {formatMessage({ id: 'common.couponItem.got', defaultMessage: '已领取' })}
      </Text>
    )
  }
  return (
    <Circle isYellow={isApply} onPress={() => claim.run()}>
      {formatMessage({ id: 'common.couponItem.get', defaultMessage: '立即领取' })}
    </Circle>
  )
}

/** The coupon's state, or a link to the goods it is valid for. */
function State({ data, period }: { data: CouponRecord; period: ReturnType<typeof couponPeriod> }) {
  const { formatMessage } = useIntl()
  const { status, campaign, coupon } = data
  if (status !== 'NOTUSE') {
    const word = states[status ?? '']
    return word && <Text style={[styles.small, styles.state]}>{formatMessage(word)}</Text>
  }
  if (!period.hasBegun) {
    return (
      <Text style={[styles.small, styles.pending]}>
        {formatMessage({ id: 'common.couponItem.unavailable', defaultMessage: '暂时无法使用' })}
      </Text>
    )
  }
  if (period.isExpired) return <Text style={[styles.small, styles.state]}>{formatMessage(invalid)}</Text>
  const use = () => NavigationService.navigate('Search', { activityId: campaign?.id, activityDesc: coupon?.notes })
  return <Circle onPress={use}>{formatMessage({ id: 'common.couponItem.use', defaultMessage: '立即使用' })}</Circle>
}

function Circle({ isYellow, onPress, children }: { isYellow?: boolean; onPress: () => void; children: ReactNode }) {
  return (
    <Pressable style={[styles.circle, isYellow && styles.circleClaim]} onPress={onPress}>
      <Text style={[styles.small, isYellow ? styles.yellow : styles.red]}>{children}</Text>
    </Pressable>
  )
}

type CouponClaim = { couponID?: number; promotionCampaignID?: number; userID?: number }
const receiveCoupon = (claim: CouponClaim) => func('b2b_market_ReceiveCampaignCouponAction', claim)

const shop = defineMessage({ id: 'common.couponItem.group.shop', defaultMessage: '店铺券' })
const platform = defineMessage({ id: 'common.couponItem.group.platform', defaultMessage: '平台券' })
const groups: Record<string, MessageDescriptor> = { SHOP: shop, PLATFORM: platform, SKU: platform }

const used = defineMessage({ id: 'common.couponItem.used', defaultMessage: '已使用' })
const invalid = defineMessage({ id: 'common.couponItem.disable', defaultMessage: '已失效' })
const states: Record<string, MessageDescriptor> = { USE: used, FREEZE: used, INVALID: invalid, DISABLE: invalid }

const styles = createStyle({
  coupon: { marginTop: 8, borderRadius: '$radius_common', overflow: 'hidden' },
  ticket: { flexDirection: 'row', alignItems: 'center', height: 100, paddingHorizontal: 12, backgroundColor: '#ffe1de' },
  spent: { backgroundColor: '#b8b8b8' },
  claim: { backgroundColor: '#3a3330' },
  dimmed: { opacity: 0.5 },
  group: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: 12,
    borderBottomRightRadius: 8,
    overflow: 'hidden',
    fontSize: 10,
    lineHeight: 18,
    color: '$tagRedColor',
    backgroundColor: 'rgba(204,52,44,0.20)',
  },
  groupSpent: { color: '$white', backgroundColor: 'rgba(0,0,0,0.20)' },
  left: { flex: 1, marginRight: 12, paddingTop: 12 },
  title: { fontSize: 24, lineHeight: 32, color: '$badgeYellowColor' },
  value: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 38 },
  figure: { fontSize: 30, lineHeight: 38, fontWeight: '600' },
  large: { fontSize: 22 },
  sign: { fontSize: 16 },
  unit: { fontSize: 18 },
  small: { fontSize: 12, lineHeight: 18 },
  fill: { flex: 1 },
  circle: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 32,
    borderColor: '$red',
  },
  claimed: { ...texts.detail, width: 64, textAlign: 'center' },
  circleClaim: { borderColor: '$badgeYellowColor' },
  red: { color: '$red' },
  yellow: { color: '$badgeYellowColor' },
  state: { marginRight: 2, color: '$white' },
  pending: { color: '$colorTextAssist' },
  notes: { gap: 4, paddingHorizontal: 17, paddingVertical: 8, backgroundColor: '$badgeBackgroundLighter' },
  notesSpent: { backgroundColor: '$badgeBackgroundGray' },
  notesClaim: { backgroundColor: '#fff2d9' },
  notesRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  reason: { paddingHorizontal: 12, fontSize: 12, lineHeight: 24, color: '$colorRedText', backgroundColor: '#fff3f0' },
})
