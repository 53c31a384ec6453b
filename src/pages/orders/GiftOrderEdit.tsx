import { ScrollView, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { requireContent } from '@/core/operations'
import type { Id } from '@/core/pages'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { getAddressList } from '@/shared/addresses/addressBook'
import type { Field } from '@/shared/forms/entries'
import { FieldControl } from '@/shared/forms/FieldControl'
import { FormRow } from '@/shared/forms/FormRow'
import { useDraft } from '@/shared/forms/useDraft'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { SelectWarehouse } from '@/shared/goods/SelectWarehouse'
import type { SaleStockEntry } from '@/shared/goods/saleStock'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { districtText } from '@/vocabulary/addresses'
import { DELIVERY_SEC_TYPES_MAP } from '@/vocabulary/deliveryTypes'
import { labelOf } from '@/vocabulary/dictionary'
import { getOrderDetail, giftTradeOrderEdit } from './service'

/** Warehouses by goods: lines with the same goods ship from the same warehouse. */
type Draft = { addressId: Id; places: Record<number, SaleStockEntry | undefined> }

/** Sets the delivery address and the warehouses of a gift order. */
export default function GiftOrderEdit() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const { tradeOrderId, tradeOrderCode = '', receiveAddressId, deliveryWayDict } = useParams('GiftOrderEdit')
  const order = useRecord({ getData: getGiftOrder, args: tradeOrderCode, enabled: !!tradeOrderCode })
  const [{ addressId = receiveAddressId, places = {} }, updateDraft] = useDraft<Draft>()
  const { tradeOrderLineList: lines = [], addresses = [] } = order.data ?? {}
  const address: Field<{ address: number }> = {
    name: 'address',
    kind: 'choice',
    sheetTitle: { id: 'user.contractOrder.orderBtn.choiceAddress', defaultMessage: '选择收货地址' },
    options: addresses,
  }
  const isAddressKnown = addresses.some(({ value }) => String(value) === String(addressId))

  const commit = useCommit({
    name: '确认赠品订单',
    send: giftTradeOrderEdit,
    find: async () => {
      const now = requireContent(await getOrderDetail(tradeOrderCode))
      return now.orderStatus === 'CREATED' ? undefined : now
    },
  })
  const send = useAction(async () => {
    if (!tradeOrderId || !addressId) return
    if (!deliveryWayDict) return Toast.info('请选择配送方式')
    await commit({
      tradeOrderId,
      receiveAddressId: addressId,
      deliveryWayDict,
      orderLineList: lines.map(({ id, skuShopRelation }) => ({
        deliverStorehouseId: places[skuShopRelation?.id ?? id]?.storeHouseId,
        tradeOrderLineId: id,
      })),
    })
    leave()
  })
  return (
    <PageWrapper
      title={formatMessage({ id: 'user.giftOrder.edit', defaultMessage: '赠品订单编辑' })}
      // Appears with the order, so that the user can read it before a tap counts.
      foot={lines.length ? { label: '确定', busy: send.busy, disabled: !isAddressKnown, press: () => send.run() } : undefined}
    >
      <Answer of={order} emptyLabel="没有找到该订单">
        {() => (
          <ScrollView contentContainerStyle={styles.cards}>
            <View style={styles.card}>
              <FieldControl
                field={address}
                label="收货地址"
                hint="请选择"
                value={addressId}
                // Warehouses depend on the address.
                onChange={id => updateDraft({ addressId: id, places: {} })}
              />
              <FormRow label="配送方式">
                <Text style={texts.body}>{labelOf(DELIVERY_SEC_TYPES_MAP, deliveryWayDict, '请选择')}</Text>
              </FormRow>
            </View>
            {lines.map(({ id, skuJson = {}, tradeQty = 0, skuShopRelation }) => {
              const goods = skuShopRelation?.id ?? id
              return (
                <View key={id} style={[styles.card, styles.line]}>
                  <GoodsRow
                    size={72}
                    image={skuJson.skuMainImage}
                    name={skuJson.skuName}
                    variant={skuJson.specification}
                    figures={[`${tradeQty}${skuJson.saleUnit?.unitName ?? ''}`]}
                  />
                  <View style={styles.place}>
                    <Text style={styles.label}>发货地址</Text>
                    {addressId ? (
                      <SelectWarehouse
                        inForm
                        question="选择发货地址"
                        shopSkuId={skuShopRelation?.id}
                        address={{ id: Number(addressId) }}
                        storeInfo={places[goods]}
                        updateWarehouse={place => updateDraft({ places: { ...places, [goods]: place } })}
                      />
                    ) : (
                      <Text style={styles.hint}>请先选择收货地址</Text>
                    )}
                  </View>
                </View>
              )
            })}
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

/** Includes the buyer's addresses. If they arrived later, the order could be confirmed before its address is on the page. */
async function getGiftOrder(code: string) {
  const [order, addresses] = await Promise.all([getOrderDetail(code), getAddressList()])
  const options = addresses.map(({ id, districtList, detailAddress = '' }) => ({
    value: id,
    label: `${districtText(districtList, '/', 3)} ${detailAddress}`,
  }))
  return order && { ...order, addresses: options }
}

const styles = createStyle({
  cards: { gap: 8, padding: 12 },
  card: { borderRadius: '$radius_common', backgroundColor: '$white' },
  line: { padding: 12 },
  place: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  label: { ...texts.body, color: '$colorBtnText' },
  hint: { ...texts.note, flex: 1, textAlign: 'right' },
})
