import { useEffect, useEffectEvent, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { createStyle } from '@/kit/style'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { REVERSE_STATUS } from '@/vocabulary/afterSales'
import { availableQuantityOf, getAfterSaleApply, goodsOf } from './service'

/** Selects the order lines for a request. */
export default function SelectASItem() {
  const { formatMessage } = useIntl()
  const { tradeOrderId = '', asType } = useParams('SelectASItem')
  const types = asType ? [asType] : (['CANCEL_BEFORE_DELIVERY', 'CANCEL_AFTER_DELIVERY'] as const)
  const [ticked, setTicked] = useState<string[]>([])
  const lines = useRecord({
    getData: getAfterSaleApply,
    args: tradeOrderId,
    enabled: !!tradeOrderId,
    isOnShow: true,
  })
  const open = lines.data?.filter(
    line => line.resverseStatus !== REVERSE_STATUS.processing && types.some(type => availableQuantityOf(line, type) > 0),
  )
  // Ignore ticked lines that have a request by now.
  const chosen = ticked.filter(id => open?.some(({ tradeOrderLineId }) => String(tradeOrderLineId) === id))
  // Leaves the page if the buyer returns after applying for all lines.
  const isDone = ticked.length > 0 && open?.length === 0
  const leave = useLeave()
  const leaveWhenDone = useEffectEvent(() => isDone && leave())
  useEffect(() => void leaveWhenDone(), [isDone])
  const apply = () => NavigationService.navigate('AsApply', { tradeOrderId, asType, tradeOrderLineId: chosen.join() })
  return (
    <PageWrapper
      title={formatMessage({ id: 'trade.asApply.selectSalesGoods', defaultMessage: '选择售后商品' })}
      foot={{ label: { id: 'trade.selectSalesGoods.submit', defaultMessage: '确定' }, disabled: !chosen.length, press: apply }}
    >
      <Answer
        of={{ ...lines, data: open }}
        emptyLabel={formatMessage({ id: 'trade.asApply.noSelectSalesGoods', defaultMessage: '暂无法选择售后商品。' })}
      >
        {shown => (
          <ScrollView contentContainerStyle={styles.lines}>
            {shown.map(line => {
              const id = String(line.tradeOrderLineId)
              return (
                <Checkbox
                  key={id}
                  checked={chosen.includes(id)}
                  style={styles.line}
                  onChange={checked => setTicked(checked ? [...chosen, id] : chosen.filter(known => known !== id))}
                >
                  <View style={styles.goods}>
                    <GoodsRow {...goodsOf(line)} price={line.salePrc ?? {}} figures={[`x${line.tradeOrderQty ?? 0}`]} />
                  </View>
                </Checkbox>
              )
            })}
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

const styles = createStyle({
  lines: { gap: 8, padding: 12 },
  line: { padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  goods: { flex: 1 },
})
