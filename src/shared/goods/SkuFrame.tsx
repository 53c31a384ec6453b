import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice } from '@/vocabulary/formatPrice'

type Props = {
  visible: boolean
  onClose: () => void
  picture?: string
  price?: number
  /** What the price is for. */
  unit?: string
  /** The values of the marked SKU, or what is still to be chosen. */
  label: string
  /** Under them: whether it can be had. */
  state?: ReactNode
  /** The price is that of another SKU, until the right one has come. */
  isStale?: boolean
  /** Over the buttons: what a press comes to, or why there is nothing to press. */
  note?: ReactNode
  buttons: ReactNode
  /** What there is to choose. */
  children: ReactNode
}

/** The sheet in which a SKU is chosen: the marked one at the top, the choices below it, and what can be done with it. */
export function SkuFrame({ picture, price, unit, label, state, isStale, note, buttons, children, ...modal }: Props) {
  const { formatMessage } = useIntl()
  return (
    <CommonModal
      {...modal}
      title={formatMessage({ id: 'trade.itemDetail.sku.selectRule', defaultMessage: '选择规格' })}
      bodyStyle={styles.body}
      footerProps={{
        renderFooter: () => (
          <View style={styles.foot}>
            {!!note && <Text style={styles.reason}>{note}</Text>}
            <View style={styles.buttons}>{buttons}</View>
          </View>
        ),
      }}
    >
      <View style={styles.head}>
        <ProductImage src={picture} size={108} style={styles.picture} />
        <View style={styles.facts}>
          <View style={[styles.price, isStale && styles.stale]}>
            <FormatFee fee={formatPrice({ price, decimal: 6 })} size={20} sideSize={16} precision={6} />
            {!!unit && <Text style={styles.note}>/{unit}</Text>}
          </View>
          <Text numberOfLines={2} style={styles.label}>
            {label}
          </Text>
          {typeof state === 'string' ? <Text style={styles.note}>{state}</Text> : state}
        </View>
      </View>
      {children}
    </CommonModal>
  )
}

const styles = createStyle({
  body: { paddingBottom: 20 },
  head: { flexDirection: 'row', gap: 12, paddingTop: 4 },
  picture: { borderWidth: 1, borderColor: '$lightGrayBorder', borderRadius: 4 },
  facts: { flex: 1, justifyContent: 'center', alignItems: 'flex-start', gap: 6 },
  price: { flexDirection: 'row', alignItems: 'baseline' },
  stale: { opacity: 0.4 },
  label: texts.body,
  note: texts.detail,
  foot: { paddingHorizontal: 12, paddingVertical: 8, gap: 8, backgroundColor: '$white' },
  reason: { ...texts.detail, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 8 },
})
