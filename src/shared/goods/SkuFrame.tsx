import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Dimmable } from '@/kit/Dimmable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice, PRICE_DECIMALS } from '@/vocabulary/formatPrice'

type Props = {
  visible: boolean
  onClose: () => void
  picture?: string
  price?: number
  /** The unit that the price refers to. */
  unit?: string
  /** The values of the selected SKU, or a prompt to choose. */
  label: string
  /** Availability, shown below the label. */
  state?: ReactNode
  /** Dims the price while it is still that of another SKU. */
  isStale?: boolean
  /** Shown above the buttons: the total, or why they are disabled. */
  note?: ReactNode
  buttons: ReactNode
  children: ReactNode
}

/** The layout of a sheet for choosing a SKU: the selected one at the top, the choices, and the buttons. */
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
          <Dimmable isDimmed={isStale} style={styles.price}>
            <FormatFee fee={formatPrice({ price, decimal: PRICE_DECIMALS })} size={20} sideSize={16} precision={PRICE_DECIMALS} />
            {!!unit && <Text style={styles.note}>/{unit}</Text>}
          </Dimmable>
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
  label: texts.body,
  note: texts.detail,
  foot: { paddingHorizontal: 12, paddingVertical: 8, gap: 8, backgroundColor: '$white' },
  reason: { ...texts.detail, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 8 },
})
