import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import type { Id } from '@/core/pages'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { OperationList } from '@/shared/cards/OperationList'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { PagedList } from '@/shared/lists/PagedList'
import { FormatFee } from '@/shared/prices/FormatFee'
import { maskedName } from '@/vocabulary/affiliates'
import { getBuyerOrderStatus } from '@/vocabulary/orderStatus'
import { type AffiliateOrder, getAffiliateOrders } from './service'

export const t = messagesUnder('distribution.order')

export const orderTabs = [
  { key: 'all', title: { id: 'trade.itemDetail.all', defaultMessage: '全部' }, status: undefined },
  { key: 'unfinished', title: t('incomplete', '未完成'), status: 'UNFINISHED' },
  { key: 'finished', title: t('orderCompleted', '已完成'), status: 'FINISHED' },
]

type Props = { tab: number; pageSize?: Id; orderNumber?: number; endText?: string }

export function OrderList({ tab, pageSize, orderNumber, endText }: Props) {
  const { formatMessage } = useIntl()
  return (
    <PagedList
      getData={getAffiliateOrders}
      query={{ status: orderTabs[tab]?.status, orderNumber, pageSize: Number(pageSize) || 10 }}
      hasPictures
      renderItem={order => <OrderCard order={order} />}
      emptyLabel={formatMessage(t('noDistributionOrders', '暂无分销订单'))}
      endText={endText}
    />
  )
}

function OrderCard({ order }: { order: AffiliateOrder }) {
  const { formatMessage } = useIntl()
  const { tradeOrderLine = {}, paidQty = 0, paidAmt, distributeLevel } = order
  const { tradeOrder, sku, tradeOrderLineStatus } = tradeOrderLine
  const code = tradeOrderLineStatus?.displayStatus
  // `getBuyerOrderStatus` has no text for this status without a delivery method.
  const status = code === 'COMPLETE' ? t('orderCompleted', '已完成') : getBuyerOrderStatus(code)
  const level = { 1: t('firstLevel', '一级'), 2: t('secondLevel', '二级') }[distributeLevel ?? 0]
  const customer = maskedName(tradeOrder?.buyer?.traderEntity?.entityName) ?? ''
  return (
    <OperationList
      title={`${formatMessage(t('orderNumber', '订单号'))}: ${tradeOrder?.id ?? '-'}`}
      rightContent={
        status && <Text style={{ color: colours[code ?? ''] ?? themes.$tagYellowColor }}>{formatMessage(status)}</Text>
      }
      style={styles.card}
    >
      <GoodsRow
        image={sku?.image}
        name={sku?.name}
        variant={sku?.item?.skuAttributes}
        price={sku?.salePrc ?? {}}
        figures={[`x${paidQty}`]}
      />
      <View style={styles.line}>
        <Text style={texts.note}>
          {formatMessage(t('orderItemSummary', '共{payQuantity}件, 实付款'), { payQuantity: paidQty })}
        </Text>
        <FormatFee fee={paidAmt?.value} size={14} color={themes.$colorText} />
      </View>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.customer}>
          {`${formatMessage(t('customer', '客户'))}: ${customer}(${level ? formatMessage(level) : ''})`}
        </Text>
        <Text style={texts.detail}>{`${formatMessage(t('projectedRevenue', '预计收益'))}:`}</Text>
        <Reward {...order} />
      </View>
    </OperationList>
  )
}

function Reward({ rewardType, cashAmt, integral }: AffiliateOrder) {
  const { formatMessage } = useIntl()
  if (rewardType === 'CASH') return <FormatFee fee={cashAmt?.value} size={18} color={themes.$primaryColor} />
  const words: Record<string, string> = {
    COUPON: formatMessage(t('coupon', '优惠券')),
    INTEGRAL: `${integral ?? 0}${formatMessage(t('point', '积分'))}`,
  }
  return <Text style={styles.reward}>{words[rewardType ?? '']}</Text>
}

const colours: Record<string, string> = {
  CLOSED: themes.$lightGray,
  CANCELED: themes.$lightGray,
  COMPLETE: themes.$statusFinish,
  DONE: themes.$statusFinish,
}

const styles = createStyle({
  card: { marginTop: 8, marginHorizontal: 0 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4, minHeight: 32 },
  customer: { ...texts.detail, flex: 1 },
  reward: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: '$primaryColor' },
})
