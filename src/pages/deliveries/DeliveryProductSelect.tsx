import { useState } from 'react'
import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { createStyle } from '@/kit/style'
import { PagedList } from '@/shared/lists/PagedList'
import { SearchFilterBar } from '@/shared/lists/SearchFilterBar'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { DeliveryLineCard } from './DeliveryLineCard'
import { maxQuantityOf } from './pickUp'
import { type DeliveryOrderLine, getDeliveryProductList } from './service'

/** Selects goods for the pick-up order that is being created. */
export default function DeliveryProductSelect() {
  const { deliveryOrderData: order, refresh } = useCommonData()
  const [chosen, setChosen] = useState(order?.lines ?? [])
  const [fuzzyValue, setFuzzyValue] = useState('')
  if (!order) {
    const press = () => NavigationService.replace('DeliveryOrderCreate')
    return (
      <PageWrapper title="添加产品">
        <Notice text="请先选择提货店铺" action={{ label: '新增提货', press }} />
      </PageWrapper>
    )
  }
  const confirmChoice = async () => {
    await refresh('deliveryOrderData', { ...order, chosen })
    NavigationService.pop()
  }
  return (
    <PageWrapper title="添加产品" foot={{ label: '确定', press: confirmChoice }}>
      <SearchFilterBar search={{ hint: '输入订单号、订单行号、产品名称', keyword: fuzzyValue, run: setFuzzyValue }} />
      <PagedList
        getData={getDeliveryProductList}
        query={{ shopId: order.shopId }}
        filter={{ fuzzyValue }}
        keyOf={({ tradeOrderLineId }) => tradeOrderLineId}
        keep={line => maxQuantityOf(line, false) > 0}
        emptyLabel="暂无产品信息清单"
        renderItem={line => <Choice line={line} chosen={chosen} onChange={setChosen} />}
      />
    </PageWrapper>
  )
}

type ChoiceProps = { line: DeliveryOrderLine; chosen: DeliveryOrderLine[]; onChange: (chosen: DeliveryOrderLine[]) => void }

function Choice({ line, chosen, onChange }: ChoiceProps) {
  const others = chosen.filter(({ tradeOrderLineId }) => tradeOrderLineId !== line.tradeOrderLineId)
  const isChosen = others.length < chosen.length
  const most = { ...line, thisDeliveryNum: maxQuantityOf(line, false) }
  return (
    <Checkbox checked={isChosen} style={styles.row} onChange={checked => onChange(checked ? [...others, most] : others)}>
      <View style={styles.line}>
        <DeliveryLineCard line={line} />
      </View>
    </Checkbox>
  )
}

const styles = createStyle({
  row: { marginTop: 8, paddingHorizontal: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  line: { flex: 1 },
})
