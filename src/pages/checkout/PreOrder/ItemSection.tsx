import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useGrowingRows } from '@/shared/cards/useGrowingRows'
import { FormatFee } from '@/shared/prices/FormatFee'
import { orderStyles } from '../orderStyles'
import type { PreOrderData } from '../service'
import { OrderLine } from './OrderLine'

type Props = {
  order: PreOrderData
  /** Options between the goods and their total. */
  children: ReactNode
}

/** The goods of the order, below the name of their shop. */
export function ItemSection({ order, children }: Props) {
  const { formatMessage } = useIntl()
  const { shop, tradeOrderLineList = [], skuAmt } = order
  return (
    <View style={orderStyles.section}>
      <Text numberOfLines={1} accessibilityRole="header" style={styles.shop}>
        {shop?.siteName}
      </Text>
      {useGrowingRows(tradeOrderLineList).map(line => (
        <OrderLine key={line.id} line={line} />
      ))}
      {children}
      <View style={styles.total}>
        <Text style={orderStyles.label}>
          {formatMessage({ id: 'trade.preorder.table.shopTotalCountLabel', defaultMessage: '小计：' })}
        </Text>
        <FormatFee fee={skuAmt?.value ?? 0} size={16} color={themes.$colorText} />
      </View>
    </View>
  )
}

const styles = createStyle({
  shop: { ...texts.strong, paddingTop: 12 },
  total: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: 44,
    borderTopWidth: 1,
    borderColor: '$lightGrayBorder',
  },
})
