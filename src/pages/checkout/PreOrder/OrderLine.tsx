import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { GiftRow } from '@/shared/goods/GiftRow'
import { LinePromotionList } from '@/shared/goods/LinePromotionList'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import { centFormat, type Money, priceFormat } from '@/vocabulary/formatPrice'
import { isCustomerOrForeman, isDistributor } from '@/vocabulary/roles'
import { orderStyles } from '../orderStyles'
import type { PreOrderLine } from '../service'

/** One kind of goods in the order: what it is, what it costs, and the gifts that come with it. */
export function OrderLine({ line }: { line: PreOrderLine }) {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const { skuJson = {}, baseTradeOrderLinePrice, skuSalePrice, skuPromotionCampaignTO } = line
  const { item, attributes = [], salePrcUnit, saleUnit } = skuJson
  const discountPrice = baseTradeOrderLinePrice?.discountPrc
  const unit = salePrcUnit?.unitName ?? ''
  const unitPrice = (price?: Money) => `${priceFormat(price?.value ?? 0, 6)}/${unit}`
  const isCheaper = !!Number(discountPrice?.value) && centFormat(discountPrice?.value) !== centFormat(skuSalePrice?.value)
  const tags = [
    item?.businessTypeDict === 'SERVICE' &&
      formatMessage({ id: 'trade.preorder.table.serviceItemTip', defaultMessage: '过期自动退' }),
    line.isPaidMemberPrice && formatMessage({ id: 'trade.preorder.table.memberPriceTag', defaultMessage: '会员价' }),
  ].filter(tag => typeof tag === 'string')

  return (
    <View style={styles.line}>
      <View style={styles.row}>
        <ProductImage src={skuJson.skuMainImage || item?.mainImage} size={72} style={styles.picture} />
        <View style={styles.texts}>
          <View style={styles.columns}>
            <View style={styles.facts}>
              <Text numberOfLines={2} style={styles.name}>
                {skuJson.itemName}
              </Text>
              {tags.length > 0 && (
                <View style={styles.tags}>
                  {tags.map(tag => (
                    <Text key={tag} style={styles.tag}>
                      {tag}
                    </Text>
                  ))}
                </View>
              )}
              <Text numberOfLines={2} style={styles.note}>
                {attributes.map(({ attrVal = '' }) => attrVal).join('；')}
              </Text>
            </View>
            <View style={styles.prices}>
              <FormatFee
                fee={priceFormat(baseTradeOrderLinePrice?.skuAmt?.value)}
                size={14}
                color={themes.$colorText}
                style={styles.amount}
              />
              <Text style={styles.note}>{unitPrice(skuSalePrice)}</Text>
              <Text style={styles.note}>
                ×{line.salePrcQty ?? 0}
                {unit}({line.tradeQty ?? 1}
                {saleUnit?.unitName})
              </Text>
            </View>
          </View>
          {isCheaper && (
            <View style={styles.discount}>
              <Text style={styles.discountLabel}>优惠后单价</Text>
              <Text style={orderStyles.chip}>{unitPrice(discountPrice)}</Text>
            </View>
          )}
          {!isCustomerOrForeman(role) && (
            <Text style={[orderStyles.chip, styles.store]}>{line.deliverStorehouse?.fullAddress || '-'}</Text>
          )}
          {isDistributor(role) && (
            <LinePromotionList selectShopCampaign={skuPromotionCampaignTO} matchShopCampaign={skuPromotionCampaignTO} />
          )}
        </View>
      </View>
      <Gifts line={line} />
    </View>
  )
}

function Gifts({ line: { skuPromotionCampaignTO } }: { line: PreOrderLine }) {
  const { changeGiftList = [], promotionGiftList = [] } = skuPromotionCampaignTO ?? {}
  const gifts = changeGiftList.length ? changeGiftList : promotionGiftList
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
  line: { paddingTop: 12 },
  row: { flexDirection: 'row', gap: 8, paddingBottom: 12 },
  picture: { borderRadius: '$radius_sm' },
  texts: { flex: 1, gap: 4 },
  columns: { flexDirection: 'row', gap: 8 },
  facts: { flex: 1, gap: 4 },
  name: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  tag: {
    paddingHorizontal: 4,
    borderRadius: '$radius_sm',
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: '$tagRedColor',
    backgroundColor: '$tagRedBg',
  },
  note: { fontSize: 12, lineHeight: 16, color: '$colorTextNote' },
  prices: { alignItems: 'flex-end', gap: 2 },
  /** The sum below them is the strong one. */
  amount: { lineHeight: 20, fontWeight: '400' },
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
