import { View } from 'react-native'
import { type MessageDescriptor, useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import type { ItemDynamicData } from '@/shared/goods/itemSkus'

type Fact = [label: string, value: (offer: ItemDynamicData) => string | number | undefined]

const tables: { title: MessageDescriptor; facts: Fact[] }[] = [
  {
    title: { id: 'trade.itemDetail.BasicInformation', defaultMessage: '基础信息' },
    facts: [
      ['产品名称', ({ name }) => name],
      ['产品编码', ({ skuCode }) => skuCode],
      ['基本单位', ({ baseUnit }) => baseUnit?.unitName],
      ['品牌', ({ brand }) => brand?.brandName],
      ['规格型号', ({ specification }) => specification],
      ['最小起订量', ({ minSaleQty }) => minSaleQty],
      ['销售单位', ({ saleUnit }) => saleUnit?.unitName],
      ['物料编码', ({ materialCode }) => materialCode],
    ],
  },
  {
    title: { id: 'trade.itemDetail.GeneralInformation', defaultMessage: '普通信息' },
    facts: [
      ['长', ({ length }) => `${length || 0}mm`],
      ['宽', ({ width }) => `${width || 0}mm`],
      ['厚', ({ height }) => `${height || 10}mm`],
      ['体积', ({ volume }) => `${volume || 0.01}m³`],
      ['毛重', ({ grossWeight, weightUnit }) => grossWeight && `${grossWeight}${weightUnit?.unitName ?? ''}`],
      ['净重', ({ netWeight, weightUnit }) => netWeight && `${netWeight}${weightUnit?.unitName ?? ''}`],
    ],
  },
]

/** Specification tables of a SKU. */
export function DetailArgs({ offer }: { offer: ItemDynamicData }) {
  const { formatMessage } = useIntl()
  return tables.map(({ title, facts }) => (
    <View key={title.id} style={styles.table}>
      <Text accessibilityRole="header" style={styles.title}>
        {formatMessage(title)}
      </Text>
      {facts.map(([label, value]) => (
        <View key={label} style={styles.row}>
          <Text style={styles.label}>{label}</Text>
          <Text style={styles.value}>{value(offer) || '-'}</Text>
        </View>
      ))}
    </View>
  ))
}

const styles = createStyle({
  table: { marginBottom: 20, borderWidth: 1, borderColor: '#dfdfdf', borderRadius: 4, overflow: 'hidden' },
  title: {
    paddingVertical: 10,
    textAlign: 'center',
    fontSize: 14,
    lineHeight: 20,
    color: '$colorBtnText',
    backgroundColor: '$colorBackground',
  },
  row: { flexDirection: 'row', borderTopWidth: 1, borderColor: '#dfdfdf' },
  label: {
    flex: 1,
    padding: 10,
    borderRightWidth: 1,
    borderColor: '#dfdfdf',
    fontSize: 12,
    lineHeight: 18,
    color: '$colorBtnText',
  },
  value: { flex: 2, paddingVertical: 10, paddingHorizontal: 16, fontSize: 12, lineHeight: 18, color: '$colorText' },
})
