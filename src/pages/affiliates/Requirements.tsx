import type { ReactNode } from 'react'
import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Programme } from './service'

const t = messagesUnder('distribution.apply')

/** Conditions for becoming an affiliate. */
export function Requirements({ of: programme }: { of: Programme }) {
  const { formatMessage, formatPriceNumber } = useIntl()
  const { spreadName, requireOrderAmount, requireOrderQuantity, requirePurchaseItemId, requirePurchaseItemName } = programme
  const spent = formatMessage(t('consumptionAccumulates', '您在本商城的消费累计'))
  const fee = formatPriceNumber({ price: requireOrderAmount, isPrefix: false })
  const lines: ReactNode[] = [
    !!requireOrderAmount && (
      <Text>
        {spent}
        <Text style={styles.strong}>{formatMessage(t('money', '满{fee}元'), { fee })}</Text>。
      </Text>
    ),
    !!requireOrderQuantity && (
      <Text>
        {spent}
        <Text style={styles.strong}>{formatMessage(t('order', '满{order}单'), { order: requireOrderQuantity })}</Text>。
      </Text>
    ),
    !!requirePurchaseItemId && (
      <Text>
        {formatMessage(t('haveBuy', '购买'))}
        <Text
          accessibilityRole="link"
          style={styles.link}
          onPress={() => NavigationService.push('ItemDetail', { shopId: programme.shopId, itemId: requirePurchaseItemId })}
        >
          {requirePurchaseItemName}
        </Text>
        。
      </Text>
    ),
  ].filter(Boolean)
  if (!lines.length) return null
  return (
    <View style={styles.card}>
      {!!spreadName && (
        <Text accessibilityRole="header" style={texts.title}>
          {spreadName}
        </Text>
      )}
      {lines.map((line, index) => (
        <Text key={index} style={texts.body}>
          {`${index + 1}. `}
          {line}
        </Text>
      ))}
    </View>
  )
}

const styles = createStyle({
  card: { gap: 8, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  strong: { color: '$primaryColor' },
  link: { color: '#035be3' },
})
