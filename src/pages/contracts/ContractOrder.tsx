import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import type { Id } from '@/core/pages'
import { isDefiniteFailure } from '@/core/request'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { errorModal } from '@/shared/dialogs/dialogs'
import type { Field } from '@/shared/forms/entries'
import { FieldControl } from '@/shared/forms/FieldControl'
import { useDraft } from '@/shared/forms/useDraft'
import { openPreOrder, toPreOrder } from '@/shared/goods/preOrder'
import type { SaleStockEntry } from '@/shared/goods/saleStock'
import { CommonFlatList } from '@/shared/lists/CommonFlatList'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { ContractLine, type LineChoice } from './ContractLine'
import { initialQuantity, inPricingUnits, limitsOf, splitNotice } from './quantities'
import {
  type ContractSkuLine,
  type ContractTradeInfo,
  isStrategy,
  queryContract,
  queryContractBusinessGroup,
  validateTradeOrderFn,
} from './service'

type Draft = {
  deliveryOrgId: number
  choices: Record<number, Partial<LineChoice> | undefined>
  /** By goods: lines with the same goods ship from the same warehouse. */
  places: Record<number, SaleStockEntry | undefined>
}

/** Orders goods from a contract: selects the lines, their quantities and the warehouses. */
export default function ContractOrder() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const { contractId = '', type, invoiceType = '' } = useParams('ContractOrder')
  const isDirect = !isStrategy(type)
  // Starts with an empty form after each order: the selection has been ordered, and the stock of the warehouses has changed.
  const { latestOrder } = useCommonData()
  const [{ deliveryOrgId, choices = {}, places = {} }, updateDraft] = useDraft<Draft>(latestOrder)
  const terms = useRecord({
    getData: queryContract,
    args: { contractId, deliveryOrgId },
    enabled: !!contractId && (!isDirect || !!deliveryOrgId),
    isOnShow: true,
  })

  const lines = (terms.data?.contractSkuList ?? []).map(line => {
    const place = places[line.shopSkuId ?? 0]
    // Keeps an entered quantity within the stock of the warehouse. Untouched lines follow the warehouse.
    const { isChecked = false, quantity, unitId } = choices[line.id] ?? {}
    const choice = {
      isChecked,
      quantity: Math.min(quantity ?? initialQuantity(line, place), limitsOf(line, place).max),
      unitId: unitId ?? line.sku?.saleUnit?.id,
    }
    return { line, place, choice }
  })
  const changeChoice = ({ id }: ContractSkuLine, change: Partial<LineChoice>) =>
    updateDraft({ choices: { ...choices, [id]: { ...choices[id], ...change } } })
  const changePlace = ({ shopSkuId = 0 }: ContractSkuLine, place: SaleStockEntry) =>
    updateDraft({ places: { ...places, [shopSkuId]: place } })

  const submitOrder = useAction(async () => {
    const chosen = lines.filter(({ choice }) => choice.isChecked)
    const fault = faultIn(chosen)
    if (fault) return Toast.info(fault)
    const notices = chosen.flatMap(
      ({ line: { sku }, choice: { quantity }, place }) => splitNotice({ sku, quantity, place }) ?? [],
    )
    if (notices.length) {
      return errorModal('提示', ['下单的产品中存在需要拆单的产品，如下:', ...notices, '超出部分请分开下单'].join('\n'))
    }
    const draft = toOrder(contractId, invoiceType, terms.data ?? {}, chosen)
    try {
      await validateTradeOrderFn(toPreOrder(draft))
    } catch (error) {
      // Colleagues may have ordered in the meantime.
      if (isDefiniteFailure(error)) await terms.refresh()
      throw error
    }
    await leave(() => openPreOrder(draft, 'contract-order'))
  })

  const shop: Field<{ shop: number }> = {
    name: 'shop',
    kind: 'choice',
    options: async () =>
      (await queryContractBusinessGroup(contractId)).map(({ id, bizGroupName = '' }) => ({ value: id, label: bizGroupName })),
  }
  return (
    <PageWrapper
      title={formatMessage({ id: 'user.contractOrder.basePage.contractOrder', defaultMessage: '合同下单' })}
      foot={{ label: '确定', busy: submitOrder.busy, disabled: isDirect && !deliveryOrgId, press: () => submitOrder.run() }}
    >
      {isDirect && (
        <View style={styles.shop}>
          <FieldControl
            field={shop}
            label="店铺"
            hint="请选择"
            value={deliveryOrgId}
            onChange={id => updateDraft({ deliveryOrgId: id, choices: {} })}
          />
        </View>
      )}
      {isDirect && !deliveryOrgId ? (
        <Notice text="请先选择店铺" />
      ) : (
        <Answer of={terms} emptyLabel="该合同没有可下单的产品">
          {({ address }) =>
            lines.length ? (
              <CommonFlatList
                data={lines}
                keyExtractor={({ line }) => String(line.id)}
                keyboardShouldPersistTaps="handled"
                contentContainerStyle={styles.lines}
                renderItem={({ item: { line, choice, place } }) => (
                  <ContractLine
                    line={line}
                    choice={choice}
                    place={place}
                    address={address}
                    onChange={change => changeChoice(line, change)}
                    onPlace={next => changePlace(line, next)}
                  />
                )}
              />
            ) : (
              <Notice text="该合同没有可下单的产品" />
            )
          }
        </Answer>
      )}
    </PageWrapper>
  )
}

type Chosen = { line: ContractSkuLine; choice: LineChoice; place?: SaleStockEntry }

function faultIn(chosen: readonly Chosen[]) {
  if (!chosen.length) return '请至少勾选一行产品'
  if (chosen.some(({ choice, place }) => !place?.storeHouseId || choice.quantity <= 0))
    return '请检查提交行的发货地区和数量是否有误'
  if (chosen.length > 1 && chosen.some(({ line }) => line.sku?.isAdvance)) return '下单的产品中存在预付产品，请分开下单'
}

const deliveryWays: Record<string, string | undefined> = { DELIVERY: 'PS', SELF_DELIVERY: 'SELF' }

/** Input for order confirmation, with quantities and prices in the contract's unit. */
const toOrder = (
  contractId: Id,
  invoiceType: string,
  { shopId, address, deliveryType }: ContractTradeInfo,
  chosen: readonly Chosen[],
): Parameters<typeof openPreOrder>[0] => ({
  tradeContractId: Number(contractId),
  shopId,
  invoiceType,
  orderCreatedFrom: 'CONTRACT',
  receiveAddress: address,
  deliveryWayDict: deliveryWays[deliveryType ?? ''],
  isAdvance: chosen.some(({ line }) => line.sku?.isAdvance),
  tradeOrderLineList: chosen.map(({ line, choice, place }) => ({
    outLineId: line.id,
    skuId: line.sku?.id,
    shopSkuId: line.shopSkuId,
    skuPrice: Number(line.skuPrc?.value ?? 0),
    skuQty: inPricingUnits(choice.quantity, line.sku),
    tradeOrderLineBusinessType: 'NORMAL',
    deliverStorehouseId: place?.storeHouseId,
  })),
})

const styles = createStyle({ shop: { backgroundColor: '$white' }, lines: { gap: 8, padding: 12 } })
