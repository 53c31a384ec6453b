import { useState } from 'react'
import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { defineMessage, type MessageDescriptor, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Checkbox } from '@/kit/Checkbox'
import { Dimmable } from '@/kit/Dimmable'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { GiftRow } from '@/shared/goods/GiftRow'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { ItemSkuModal } from '@/shared/goods/ItemSkuModal'
import { LinePromotionList } from '@/shared/goods/LinePromotionList'
import { QuantityStepper } from '@/shared/goods/QuantityStepper'
import { SelectWarehouse } from '@/shared/goods/SelectWarehouse'
import { Icon } from '@/shared/pictures/Icon'
import { FormatFee } from '@/shared/prices/FormatFee'
import { districtText } from '@/vocabulary/addresses'
import { getCartProductPromoTag } from '@/vocabulary/campaigns'
import { CART_GIFT_INVALID_TYPE, CART_INVALID_TYPE, CART_LINE_TAG } from '@/vocabulary/cart'
import { getDeliveryTypesMapByParams } from '@/vocabulary/deliveryTypes'
import { formatterNumer, PRICE_DECIMALS, yuan } from '@/vocabulary/formatPrice'
import { ITEM_BUSINESS_TYPE_DICT } from '@/vocabulary/items'
import { isCustomerOrForeman, isDistributor } from '@/vocabulary/roles'
import type { LineRow } from './cartRows'
import { isWeighed, limitsOf, quantityFor, shownPerUnit } from './lineQuantity'
import type { CartLine } from './service'
import type { CartSource } from './useCart'

type Props = {
  row: LineRow
  cart: CartSource
  checked: boolean
  onCheck: (lines: CartLine[], isOn: boolean) => void
}

/** Changing one line re-renders only that line, so nothing in here may depend on the whole cart. */
export function ProductLine({ row, cart, checked, onCheck }: Props) {
  const { setSku, setStorehouse, setPromotion, setQuantity } = cart
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const { line, isValid, isLastInShop, isLastInCombination } = row
  const { skuJson = {}, cartGiftLines: gifts = [] } = line
  const isFromPromotion = line.cartLineSourceDict === CART_LINE_TAG.gift || line.cartLineSourceDict === CART_LINE_TAG.exchange
  const isChangeable = isValid && !isFromPromotion
  const isShort = line.extra?.giftLineInventoryStatus === CART_GIFT_INVALID_TYPE.lockStock
  const name = skuJson.skuName || skuJson.itemName
  const tag = isValid ? getCartProductPromoTag(line) : undefined
  const invalidTip = invalidTips[line.invalidTypeDict ?? '']
  const facts = [
    line.isPaidMemberPrice && formatMessage({ id: 'trade.cart.productLabel.memberPrice', defaultMessage: '会员价' }),
    skuJson.businessTypeDict === ITEM_BUSINESS_TYPE_DICT.service &&
      formatMessage({ id: 'trade.cart.productLabel.serviceLabel', defaultMessage: '过期自动退' }),
  ]

  return (
    <View role="group" aria-label={name} style={[styles.line, isLastInShop && styles.last]}>
      <View style={[styles.row, isValid && isFromPromotion && styles.promotion]}>
        <View style={styles.selection}>
          {isValid ? (
            !isFromPromotion && <Checkbox checked={checked} label={`选择${name}`} onChange={isOn => onCheck([line], isOn)} />
          ) : (
            <Text style={styles.invalid}>{formatMessage({ id: 'trade.cart.table.expiredLabel', defaultMessage: '失效' })}</Text>
          )}
        </View>
        <View style={styles.goods}>
          <GoodsRow
            size={72}
            image={skuJson.skuMainImage || skuJson.itemMainImage}
            name={name}
            mark={tag ? formatMessage(tag.text) : undefined}
            markColor={isShort ? '#c2c2c2' : tag?.bgColor}
            tags={facts.filter(fact => typeof fact === 'string')}
            isOver={!isValid || isShort}
            onPress={() =>
              NavigationService.push('ItemDetail', { itemId: skuJson.itemId, skuId: skuJson.skuId, shopId: line.shop?.id })
            }
            controls={
              <>
                <Attributes line={line} isFixed={!isChangeable} setSku={isChangeable ? setSku : undefined} />
                <Ways line={line} isValid={isValid} setStorehouse={setStorehouse} />
                <LinePromotionList
                  showSwitch={isValid}
                  matchShopCampaign={line.matchShopCampaign}
                  selectShopCampaign={line.selectShopCampaign}
                  updateProductPromotion={chosen => setPromotion(line, chosen)}
                />
                {isValid && <Amounts line={line} isFixed={isFromPromotion} setQuantity={setQuantity} />}
                {!isValid && invalidTip && <Text style={styles.tip}>{formatMessage(invalidTip)}</Text>}
              </>
            }
          />
        </View>
      </View>
      {isDistributor(role) &&
        gifts.map(({ skuJson: gift, item, skuQty }, index) => (
          <GiftRow
            key={gift?.id ?? index}
            data={{
              image: gift?.image || item?.mainImage,
              name: gift?.skuName || item?.itemName,
              attributes: gift?.attributes,
              quantity: skuQty,
            }}
            isFirst={index === 0}
            isLast={index === gifts.length - 1}
          />
        ))}
      {!isLastInShop && !isLastInCombination && <View style={styles.separator} />}
      {isLastInCombination && !isLastInShop && <View style={styles.end} />}
    </View>
  )
}

/** Delivery address, delivery method and warehouse. */
function Ways({ line, isValid, setStorehouse }: { line: CartLine; isValid: boolean } & Pick<CartSource, 'setStorehouse'>) {
  const { role } = useCommonData()
  const { address, deliveryTypeDict = '' } = line
  const delivery = getDeliveryTypesMapByParams(role)[deliveryTypeDict]?.label
  return (
    <>
      <View style={styles.place}>
        <Text style={[styles.badge, styles.receive]}>收</Text>
        <View style={styles.chips}>
          <Text numberOfLines={1} style={styles.chip}>
            {address?.id ? districtText(address.districtList, '/') : ''}
          </Text>
          {!!delivery && <Text style={styles.chip}>{delivery}</Text>}
        </View>
      </View>
      {!isCustomerOrForeman(role) && (
        <View style={styles.place}>
          <Text style={[styles.badge, styles.send]}>发</Text>
          <SelectWarehouse
            shopSkuId={line.shopSku?.id}
            address={address}
            storeInfo={line.storeJson}
            disabled={!isValid}
            style={styles.warehouse}
            updateWarehouse={({ storeHouseId }) => setStorehouse(line, storeHouseId)}
          />
        </View>
      )}
    </>
  )
}

/** The attributes of the SKU, and the sheet to choose another one. */
function Attributes({ line, isFixed, setSku }: { line: CartLine; isFixed: boolean; setSku: CartSource['setSku'] }) {
  const [isOpen, setOpen] = useState(false)
  /** Remounts the sheet on each opening to refetch the item. */
  const [openings, setOpenings] = useState(0)
  const { attributes = [], itemId, skuMainImage, itemMainImage } = line.skuJson ?? {}
  const text = attributes.map(({ attrVal = '' }) => attrVal).join('；')
  if (!text) return null
  if (!setSku) {
    return (
      <Text numberOfLines={1} style={[styles.attributes, isFixed && styles.fixed]}>
        {text}
      </Text>
    )
  }
  const open = () => {
    setOpenings(openings + 1)
    setOpen(true)
  }
  return (
    <>
      <Pressable label={`更换规格：${text}`} neighbours={['top']} style={styles.variant} onPress={open}>
        <Text numberOfLines={1} style={styles.attributes}>
          {text}
        </Text>
        <Icon type="down" size={12} />
      </Pressable>
      {openings > 0 && (
        <ItemSkuModal
          key={openings}
          visible={isOpen}
          item={{
            itemId,
            shopId: line.shop?.id,
            mainImage: skuMainImage || itemMainImage,
            lowPrc: line.priceJson?.unitOriginAmt,
          }}
          defaultSkuId={line.sku?.id}
          place={line.address}
          way={line.deliveryTypeDict}
          onClose={() => setOpen(false)}
          renderFooter={({ selectedSku, addCartDisable }) => (
            <Button
              type="primary"
              disabled={addCartDisable}
              style={styles.confirm}
              onPress={() => {
                setOpen(false)
                const id = selectedSku?.skuId ?? selectedSku?.id
                if (id && id !== line.sku?.id) void setSku(line, { id, attributes: selectedSku?.attributes })
              }}
            >
              确定
            </Button>
          )}
        />
      )}
    </>
  )
}

type AmountsProps = Pick<CartSource, 'setQuantity'> & {
  line: CartLine
  /** The promotion determines the quantity. */
  isFixed: boolean
}

function Amounts({ line, isFixed, setQuantity }: AmountsProps) {
  const { formatMessage } = useIntl()
  const { priceJson = {}, skuJson = {}, skuQty, salePrcQty, isAhead } = line
  const { salePrcUnit, saleUnit } = skuJson
  const pricedIn = salePrcUnit?.unitName || '-'
  const soldIn = saleUnit?.unitName || '-'
  const perUnit = shownPerUnit(line)
  // Weighed goods are listed in pieces, but entered by weight.
  const weighedIn = isWeighed(line) ? salePrcUnit?.unitName : undefined
  const { step, min, max } = limitsOf(line)
  return (
    <>
      <Dimmable isDimmed={isAhead} style={styles.counts}>
        <Text numberOfLines={1} style={styles.detail}>
          {yuan(priceJson.unitOriginAmt?.value, { decimal: PRICE_DECIMALS, needComma: false })}/{pricedIn}
        </Text>
        <Text numberOfLines={1} style={styles.detail}>
          ×{salePrcQty}
          {pricedIn}({skuQty}
          {soldIn})
        </Text>
      </Dimmable>
      <View style={styles.amounts}>
        <Dimmable isDimmed={isAhead} style={styles.price}>
          <FormatFee fee={priceJson.actualTotalAmt?.value} size={16} sideSize={12} />
        </Dimmable>
        {isFixed ? (
          <Text style={styles.quantity}>× {skuQty}</Text>
        ) : (
          <View style={styles.stepper}>
            <QuantityStepper
              label={`${skuJson.skuName ?? ''}数量`}
              value={formatterNumer(skuQty * perUnit)}
              step={step * perUnit}
              min={min * perUnit}
              max={Math.max(skuQty, max) * perUnit}
              // The stock is below the minimum order, so no other quantity is valid.
              disabled={max < min}
              unit={weighedIn ?? soldIn}
              behindUnit={weighedIn}
              inputStyle={styles.input}
              unitTextStyle={styles.weight}
              onChange={shown => {
                const quantity = quantityFor(line, shown)
                if (quantity !== skuQty) void setQuantity(line, quantity)
              }}
            />
            {!weighedIn && <Text style={styles.unit}>{soldIn}</Text>}
          </View>
        )}
      </View>
      {!isFixed && skuQty > max && (
        <Text style={[styles.tip, styles.stockTip]}>
          {formatMessage({ id: 'trade.cart.table.aboveStockTip', defaultMessage: '超过最大购买数量' })}
        </Text>
      )}
    </>
  )
}

const invalidTips: Record<string, MessageDescriptor> = {
  [CART_INVALID_TYPE.soldOut]: defineMessage({ id: 'trade.cart.table.invalidSoldOutTip', defaultMessage: '已售罄' }),
  [CART_INVALID_TYPE.offShelf]: defineMessage({ id: 'trade.cart.table.invalidOffShelfTip', defaultMessage: '已下架' }),
  [CART_INVALID_TYPE.outRange]: defineMessage({ id: 'trade.cart.table.invalidOutRangeTip', defaultMessage: '超范围' }),
}

const styles = createStyle({
  line: { overflow: 'hidden', backgroundColor: '$white' },
  last: { borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
  row: { flexDirection: 'row', paddingHorizontal: 12, paddingVertical: 12 },
  promotion: { backgroundColor: '$tagRedBg' },
  selection: { width: 34, height: 72, justifyContent: 'center' },
  invalid: {
    alignSelf: 'flex-start',
    paddingHorizontal: 3,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: 11,
    lineHeight: 16,
    color: '$white',
    backgroundColor: '$badgeBackgroundGray',
  },
  goods: { flex: 1 },
  variant: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: '$lightGrayBackground',
  },
  attributes: { ...texts.detail, flexShrink: 1 },
  fixed: { color: '$colorTextPlaceholder' },
  confirm: { flex: 1, height: 40, borderRadius: 20 },
  place: { flexDirection: 'row', gap: 4 },
  badge: {
    flexShrink: 0,
    marginTop: 2,
    width: 16,
    height: 16,
    borderWidth: 1,
    borderRadius: 8,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: 10,
    lineHeight: 14,
  },
  receive: { color: '#34b37e', borderColor: '#34b37e', backgroundColor: '#eaf8f2' },
  send: { color: '#feab00', borderColor: '#feab00', backgroundColor: '#fff7e6' },
  chip: {
    flexShrink: 1,
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 20,
    color: '$gray',
    backgroundColor: '$lightGrayBackground',
  },
  chips: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  warehouse: { flexShrink: 1 },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4, marginTop: 4 },
  amounts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
  // Compensates for the space inside the full-width ¥, to align it with the texts above.
  price: { marginLeft: -2 },
  detail: texts.detail,
  quantity: { ...texts.body, marginLeft: 'auto' },
  stepper: { flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: 'auto' },
  input: { width: 36, fontSize: 12 },
  weight: { fontSize: 12 },
  // The hit area of the plus button overlaps the unit.
  unit: { ...texts.detail, pointerEvents: 'none', color: '$colorText' },
  tip: { ...texts.detail, color: '$primaryColor' },
  stockTip: { textAlign: 'right' },
  separator: { height: 1, marginLeft: 46, backgroundColor: '$lightGrayBorder' },
  end: { height: 1, backgroundColor: '$colorBorder' },
})
