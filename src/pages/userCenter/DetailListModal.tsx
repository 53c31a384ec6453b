import { View } from 'react-native'
import { listOf } from '@/core/operations'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { PagedList } from '@/shared/lists/PagedList'
import { type Amount, formatPrice } from '@/vocabulary/formatPrice'
import { getDetailList, type Period, type SoldLine } from './service'

type Props = {
  visible: boolean
  onClose: () => void
  /** The product group or subgroup. */
  tagId?: number
  statisticStrategy: Period
  title?: string
}

/** The order lines behind a figure of the dashboard. */
export const DetailListModal = ({ visible, onClose, tagId, statisticStrategy, title }: Props) => (
  <CommonModal
    visible={visible}
    title={title || '详情列表'}
    useScrollView={false}
    style={styles.sheet}
    bodyStyle={styles.body}
    onClose={onClose}
  >
    {tagId !== undefined && (
      <PagedList
        getData={getDetailList}
        query={{ tagId, statisticStrategy }}
        isOnShow={false}
        emptyLabel="暂无数据"
        endText="加载完成"
        renderItem={line => (
          <View style={styles.block}>
            {rows.map(([label, read]) => (
              <View key={label} style={styles.row}>
                <Text style={styles.label}>{label}：</Text>
                <Text style={styles.value}>{read(line) || '-'}</Text>
              </View>
            ))}
          </View>
        )}
      />
    )}
  </CommonModal>
)

const rows: readonly [label: string, read: (line: SoldLine) => Amount][] = [
  ['订单行编码', line => line.tradeOrderLineCode],
  ['订单编码', line => line.tradeOrder?.tradeOrderCode],
  ['产品编码', line => line.skuJson?.skuCode],
  ['产品名称', line => line.skuJson?.skuName],
  ['后台类目', line => line.skuJson?.category?.categoryDscp],
  ['销售单位', line => line.skuJson?.saleUnit?.unitName],
  [
    '规格型号',
    line =>
      listOf(line.skuJson?.attributes)
        .map(({ attrKey = '', attrVal = '' }) => `${attrKey}:${attrVal}`)
        .join(', '),
  ],
  ['销售价', line => formatAmount(line.skuSalePrice?.value)],
  ['体积', line => line.skuJson?.volume],
  ['重量', line => line.skuJson?.netWeight],
  ['实付金额(元)', line => formatAmount(line.baseTradeOrderLinePrice?.needPayAmt?.value)],
  ['商品总额(元)', line => formatAmount(line.baseTradeOrderLinePrice?.skuAmt?.value)],
  ['销售单位数量', line => line.tradeQty],
]

/** Invalid and negative amounts are shown as zero. */
const formatAmount = (price: Amount) => {
  const text = String(formatPrice({ price }) ?? '')
  return /^\d/.test(text) ? text : '0.00'
}

const styles = createStyle({
  sheet: { height: '80%', borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  body: { paddingHorizontal: 0 },
  block: { gap: 4, marginHorizontal: 4, paddingVertical: 16, borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
  row: { flexDirection: 'row' },
  label: { ...texts.note, width: 100 },
  value: { ...texts.detail, flex: 1, color: '$colorText' },
})
