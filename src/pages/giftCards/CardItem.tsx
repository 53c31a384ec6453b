import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'
import { Icon } from '@/shared/pictures/Icon'
import { formatDate } from '@/vocabulary/dates'
import { yuan } from '@/vocabulary/formatPrice'
import type { GiftCard } from '@/vocabulary/giftCards'

type Props = {
  card: GiftCard
  isUsable: boolean
  /** Selected for the order. */
  isChecked?: boolean
  /** Makes the card selectable. */
  onCheck?: (isOn: boolean) => void
  /** Shows a link to the card's transactions. */
  hasUsage?: boolean
}

/** A gift card, in the wallet or for an order. */
export function CardItem({ card, isUsable, isChecked, onCheck, hasUsage }: Props) {
  const { formatMessage } = useIntl()
  const { id, resourceId, available, currentUse, activity = {}, display } = card
  const { startAt, expiredAt, checked, extra } = activity
  const ticket = (
    <Wrapper start={isUsable ? '#D9412B' : '#A9A9A9'} end={isUsable ? '#F08A4B' : '#C6C6C6'} style={styles.card}>
      <View style={styles.row}>
        <Text numberOfLines={1} style={[styles.text, styles.number]}>
          {formatMessage({ id: 'common.cardItem.cardNum', defaultMessage: '卡号' })} {resourceId}
        </Text>
        <Text style={styles.text}>
          {formatMessage({ id: 'common.cardItem.faceValue', defaultMessage: '面值' })}{' '}
          <Text style={styles.face}>{yuan(display?.details?.discount ?? '')}</Text>
        </Text>
      </View>
      <View style={[styles.row, styles.band]}>
        <Text style={styles.text}>
          {formatMessage({ id: 'common.cardItem.balance', defaultMessage: '余额' })}{' '}
          <Text style={styles.balance}>{yuan(available ?? '')}</Text>
        </Text>
        {hasUsage && !!id && (
          <Pressable style={styles.usage} onPress={() => NavigationService.navigate('ShoppingCardRecord', { id })}>
            <Text style={styles.usageText}>
              {formatMessage({ id: 'common.cardItem.viewUsageDetails', defaultMessage: '查看使用详情' })}
            </Text>
            <Icon type="right" size={10} color="#fff" />
          </Pressable>
        )}
        {checked && (
          <Text style={styles.text}>
            {formatMessage({ id: 'common.cardItem.thisUse', defaultMessage: '本次使用：¥' })}
            {yuan(currentUse ?? 0).slice(1)}
          </Text>
        )}
      </View>
      <View style={styles.notes}>
        <Text numberOfLines={1} style={styles.text}>
          {formatMessage({ id: 'common.cardItem.validityPeriod', defaultMessage: '有效期：' })}
          {formatDate(startAt, 'day')} - {formatDate(expiredAt, 'day')}
        </Text>
        {!!extra?.useRemark && (
          <Text numberOfLines={1} style={styles.text}>
            {formatMessage({ id: 'common.cardItem.beApplicable', defaultMessage: '适用：' })}
            {extra.useRemark}
          </Text>
        )}
      </View>
    </Wrapper>
  )
  if (!onCheck) return <View style={styles.item}>{ticket}</View>
  return (
    <Checkbox checked={isChecked} label={`礼品卡${resourceId}`} style={styles.item} onChange={onCheck}>
      {ticket}
    </Checkbox>
  )
}

const text = { fontSize: 12, lineHeight: 16, color: '$white' } as const
const styles = createStyle({
  item: { marginTop: 12 },
  card: { flex: 1, borderRadius: '$radius_common', overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8, paddingHorizontal: 12 },
  text,
  number: { flexShrink: 1, paddingVertical: 12 },
  face: { fontSize: 16, lineHeight: 20 },
  band: { minHeight: 44, backgroundColor: 'rgba(0, 0, 0, .3)' },
  balance: { fontSize: 24, lineHeight: 32, fontWeight: '600' },
  usage: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    height: 24,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: '$white',
  },
  usageText: { ...text, fontSize: 11 },
  notes: { gap: 4, padding: 12 },
})
