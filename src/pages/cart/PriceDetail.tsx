import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { yuan } from '@/vocabulary/formatPrice'
import type { CartRenderData } from './service'

type Props = { summary: CartRenderData['cartSummary']; visible: boolean; onClose: () => void }

/** Covers only the list, so that the cart can be ordered while the sheet is open. */
export function PriceDetail({ summary, visible, onClose }: Props) {
  const { formatMessage } = useIntl()
  const rows = [
    ['产品总价', yuan(summary?.originAmt?.value ?? 0)],
    ['优惠金额', `-${yuan(summary?.skuDiscountAmt?.value ?? 0)}`],
    ['到手价', yuan(summary?.summaryRealPrice?.value ?? 0)],
  ]
  return (
    <CommonModal
      portal={false}
      needSafeBottom={false}
      visible={visible}
      title={formatMessage({ id: 'trade.cart.footerDetail.detailTitle', defaultMessage: '价格明细' })}
      bodyStyle={styles.body}
      onClose={onClose}
    >
      <Text style={styles.note}>
        {formatMessage({ id: 'trade.cart.footerDetail.detailDes', defaultMessage: '实际优惠金额请以下单页为准' })}
      </Text>
      {rows.map(([label, amount]) => (
        <View key={label} style={styles.row}>
          <Text style={styles.text}>{label}</Text>
          <Text style={styles.text}>{amount}</Text>
        </View>
      ))}
    </CommonModal>
  )
}

const styles = createStyle({
  body: { paddingHorizontal: 0, paddingBottom: 8 },
  note: { paddingHorizontal: 12, fontSize: 12, lineHeight: 28, color: '#B7362F', backgroundColor: '#FFEFEE' },
  row: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 12, paddingVertical: 10 },
  text: texts.body,
})
