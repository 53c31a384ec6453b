import { useState } from 'react'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CouponItem } from '@/shared/goods/CouponItem'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useRecord } from '@/shared/reading/useRecord'
import { getCouponNum, getOwnCoupons } from './service'

/** The buyer's coupons by status. */
export default function MyCoupon() {
  const { formatMessage } = useIntl()
  const counts = useRecord({ getData: getCouponNum, isOnShow: true })
  const [tab, setTab] = useState<string>('received')
  const titled = tabs.map(({ key, label, count }) => ({ key, title: `${formatMessage(label)}(${counts.data?.[count] ?? 0})` }))
  return (
    <PageWrapper
      title={formatMessage({ id: 'member.coupon.myCoupon', defaultMessage: '我的优惠券' })}
      rightContent={
        <Pressable accessibilityRole="link" style={styles.link} onPress={() => NavigationService.navigate('CouponExchange')}>
          <Text style={styles.linkText}>{formatMessage({ id: 'member.coupon.exchange', defaultMessage: '兑换' })}</Text>
        </Pressable>
      }
    >
      <KeyTabs tabs={titled} value={tab} onChange={setTab} />
      <PagedList
        getData={getOwnCoupons}
        query={{ statuses: tabs.find(({ key }) => key === tab)?.statuses ?? [] }}
        renderItem={coupon => <CouponItem data={coupon} />}
        emptyLabel={formatMessage({ id: 'member.coupon.noCoupon', defaultMessage: '暂无优惠券' })}
      />
    </PageWrapper>
  )
}

const text = messagesUnder('member.coupon')
const tabs = [
  { key: 'received', label: text('received', '已领取'), count: 'availableQty', statuses: ['NOTUSE'] },
  { key: 'used', label: text('used', '已使用'), count: 'usedQty', statuses: ['USE'] },
  { key: 'expired', label: text('expired', '已失效'), count: 'invalidQty', statuses: ['INVALID', 'DISABLE'] },
] as const

const styles = createStyle({
  link: { height: 44, justifyContent: 'center' },
  linkText: { ...texts.body, color: '$primaryColor' },
})
