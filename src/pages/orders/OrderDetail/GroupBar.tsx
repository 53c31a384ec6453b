import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { getGroupDetail } from '@/pages/groupBuying/service'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { isOneOf } from '../orderState'
import type { TradeOrder } from '../service'

/** The group of a group purchase, while it still needs members. */
export function GroupBar({ order }: { order: TradeOrder }) {
  const { formatMessage } = useIntl()
  const { campaignId, campaignSubId: groupId } = order.tradeOrderLineList?.[0]?.discounts?.[0] ?? {}
  const isInGroup = !!groupId && !isOneOf(order, 'CANCELED', 'CLOSED', 'ORDER_REJECTED')
  const group = useRecord({ getData: getGroupDetail, args: { campaignId, groupId }, enabled: isInGroup, isOnShow: true })
  if (!isInGroup || group.data?.groupInfo?.status !== 'PROCESS') return null
  return (
    <Pressable
      accessibilityRole="link"
      style={styles.bar}
      onPress={() => NavigationService.navigate('GroupDetail', { orderId: order.orderId })}
    >
      <Text style={styles.text}>{formatMessage({ id: 'trade.order.inGrouping', defaultMessage: '拼团中' })}</Text>
      <View style={styles.members}>
        {group.data.groupDetailInfoList?.map(({ icon }, index) => (
          <View key={index} style={styles.member}>
            <UserAvatar src={icon} size={32} />
          </View>
        ))}
      </View>
      <Icon type="right" size={12} color={themes.$colorTextNote} />
    </Pressable>
  )
}

const styles = createStyle({
  bar: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginTop: 8,
    marginHorizontal: 12,
    paddingHorizontal: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  text: { flexGrow: 1, flexShrink: 0, fontSize: 14, lineHeight: 20, color: '$primaryColor' },
  // Shows as many members as fit.
  members: { flexDirection: 'row', flexShrink: 1, overflow: 'hidden', paddingLeft: 10 },
  member: { marginLeft: -10, padding: 1, borderRadius: 17, backgroundColor: '$white' },
})
