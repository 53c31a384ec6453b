import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { GiftRow } from '@/shared/goods/GiftRow'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { PromotionTags } from '@/shared/goods/PromotionTags'
import { centFormat, type Money, PRICE_DECIMALS, priceFormat } from '@/vocabulary/formatPrice'
import { attributesText } from '@/vocabulary/items'
import { appliedPromotions, giftsOf } from '@/vocabulary/linePromotions'
import { isCustomerOrForeman, isDistributor } from '@/vocabulary/roles'
import { orderStyles } from '../orderStyles'
import type { PreOrderLine } from '../service'

/** A line of the order with its price and gifts. */
export function OrderLine({ line }: { line: PreOrderLine }) {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const { skuJson = {}, baseTradeOrderLinePrice, skuSalePrice, skuPromotionCampaignTO } = line
  const { item, attributes, salePrcUnit, saleUnit } = skuJson
  const discountPrice = baseTradeOrderLinePrice?.discountPrc
  const unit = salePrcUnit?.unitName ?? ''
  const unitPrice = (price?: Money) => `${priceFormat(price?.value ?? 0, PRICE_DECIMALS)}/${unit}`
  const isCheaper = !!Number(discountPrice?.value) && centFormat(discountPrice?.value) !== centFormat(skuSalePrice?.value)
  return (
    <View style={styles.line}>
      <GoodsRow
        size={72}
        image={skuJson.skuMainImage || item?.mainImage}
        name={skuJson.itemName}
        variant={attributesText(attributes)}
        tags={[
          item?.businessTypeDict === 'SERVICE' &&
            formatMessage({ id: 'trade.preorder.table.serviceItemTip', defaultMessage: '过期自动退' }),
          line.isPaidMemberPrice && formatMessage({ id: 'trade.preorder.table.memberPriceTag', defaultMessage: '会员价' }),
        ]}
        price={baseTradeOrderLinePrice?.skuAmt ?? {}}
        figures={[unitPrice(skuSalePrice), `×${line.salePrcQty ?? 0}${unit}(${line.tradeQty ?? 1}${saleUnit?.unitName ?? ''})`]}
      >
        {isCheaper && (
          <View style={styles.discount}>
            <Text style={styles.discountLabel}>优惠后单价</Text>
            <Text style={texts.strong}>{unitPrice(discountPrice)}</Text>
          </View>
        )}
        {!isCustomerOrForeman(role) && (
          <Text style={[orderStyles.chip, styles.store]}>{line.deliverStorehouse?.fullAddress || '-'}</Text>
        )}
        {isDistributor(role) && <PromotionTags promotions={appliedPromotions(skuPromotionCampaignTO)} />}
      </GoodsRow>
      <View>
        <Gifts line={line} />
      </View>
    </View>
  )
}

function Gifts({ line: { skuPromotionCampaignTO } }: { line: PreOrderLine }) {
  const gifts = giftsOf(skuPromotionCampaignTO)
  return gifts.map(({ giveSkuBO, giveSkuCount }, index) => (
    <GiftRow
      key={index}
      data={{ ...giveSkuBO, quantity: giveSkuCount }}
      isFirst={index === 0}
      isLast={index === gifts.length - 1}
      containerStyle={styles.gift}
    />
  ))
}

const styles = createStyle({
  line: { gap: 12, paddingTop: 12 },
  discount: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  discountLabel: {
    paddingHorizontal: 4,
    borderRadius: '$radius_sm',
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: '$white',
    backgroundColor: '#5DB082',
  },
  store: { alignSelf: 'flex-start' },
  gift: { paddingHorizontal: 0 },
})
