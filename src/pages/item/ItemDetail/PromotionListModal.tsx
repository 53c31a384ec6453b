import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { FieldRow } from '@/shared/cards/FieldRow'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Icon } from '@/shared/pictures/Icon'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { formatPrice } from '@/vocabulary/formatPrice'
import { DISCOUNT_TYPE_DICT, PROMOTION_BIND_TYPE, PROMOTION_CAMPAIGN_TYPE_MAP } from '@/vocabulary/promotionRules'
import type { ItemPromotion } from '../service'
import type { ItemDetail } from './useItemDetail'

type Props = { visible: boolean; promotions: ItemPromotion[]; detail: ItemDetail; onClose: () => void }

/** Every promotion of the SKU with its conditions. */
export function PromotionListModal({ visible, promotions, detail, onClose }: Props) {
  const { formatMessage } = useIntl()
  return (
    <CommonModal
      visible={visible}
      title={formatMessage({ id: 'trade.itemDetail.promotion.label', defaultMessage: '促销活动' })}
      onClose={onClose}
    >
      {promotions.map((promotion, index) => {
        const { promotionCampaignType: type, ...campaign } = promotion.promotionCampaign ?? {}
        return (
          <View key={campaign.promotionCampaignId ?? index} style={[styles.promotion, index > 0 && styles.line]}>
            <View style={styles.head}>
              <Text style={styles.type}>{labelOf(kinds, type)}</Text>
              <Text numberOfLines={2} style={styles.text}>
                {descriptionOf(promotion)}
              </Text>
            </View>
            <Text style={styles.time}>
              {[campaign.promotionCampaignStartTime, campaign.promotionCampaignEndTime]
                .map(time => (time ? formatDate(time, '', 'yyyy-MM-dd HH:mm') : ''))
                .join(' ~ ')}
            </Text>
            {type === 'COMBINATION' && <Combination promotion={promotion} detail={detail} />}
          </View>
        )
      })}
    </CommonModal>
  )
}

/** Discount for buying this item together with others. */
function Combination({ promotion, detail: { item, offer, price } }: { promotion: ItemPromotion; detail: ItemDetail }) {
  const rule = promotion.promotionCampaignCalculateRule?.combinationRule ?? {}
  const isAmount = rule.discountType === 'FIX_AMOUNT_DISCOUNT'
  const own = rule.mainSkuDiscountAmount ?? 0
  const bound = rule.bindSkuDiscountAmount || '-'
  const tag = descriptionOf(promotion)
  return (
    <View style={styles.panel}>
      <View style={styles.notice}>
        <Icon type="xinxi" size={20} color="#FDAC2B" />
        <Text style={styles.noticeText}>
          当前商品与指定捆绑商品按一定比例数量购买时，Dovrel会给与一定的价格优惠，用户可按需自行选择
        </Text>
      </View>
      <Text style={styles.title}>优惠说明</Text>
      <FieldRow label="达标销售比例(主商品/捆绑商品和)" labelWidth={220} value={rule.bundlingRatio ?? '-'} />
      <FieldRow label="优惠方式" value={labelOf(DISCOUNT_TYPE_DICT, rule.discountType)} />
      <FieldRow label={isAmount ? '优惠金额' : '优惠比例'} value={isAmount ? `￥${own}` : `${own}%`} />
      <Text style={styles.title}>主商品</Text>
      <View style={styles.product}>
        <ProductImage src={offer.image ?? item.mainImage} size={100} style={styles.picture} />
        <View style={styles.facts}>
          <Text numberOfLines={2} style={styles.text}>
            {item.itemName ?? '-'}
          </Text>
          <FormatFee fee={formatPrice({ price: price ?? 0 })} />
          {!!tag && (
            <Text numberOfLines={1} style={styles.tag}>
              {tag}
            </Text>
          )}
        </View>
      </View>
      <Text style={styles.title}>捆绑商品</Text>
      <FieldRow label="捆绑商品范围" value={labelOf(PROMOTION_BIND_TYPE, promotion.bindCampaignItemRule)} />
      <FieldRow label="捆绑优惠额度" value={isAmount ? `捆绑商品单位优惠${bound}元` : `捆绑商品单位折扣${bound}折`} />
    </View>
  )
}

/** Promotions for early orders only show their description. */
const { PRE_PROMOTION: _, ...kinds } = PROMOTION_CAMPAIGN_TYPE_MAP

/** The tag without the name of the promotion. */
const descriptionOf = ({ promotionCampaignTag = '' }: ItemPromotion) => promotionCampaignTag.split('：').slice(1).join('：')

const styles = createStyle({
  promotion: { gap: 6, paddingVertical: 16 },
  line: { borderTopWidth: 1, borderColor: '#e8e8e8' },
  head: { flexDirection: 'row', gap: 8 },
  type: {
    alignSelf: 'flex-start',
    minWidth: 56,
    paddingHorizontal: 4,
    borderRadius: 4,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: 12,
    lineHeight: 20,
    color: '$tagRedColor',
    backgroundColor: '$badgeBackgroundLighter',
  },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: '$colorText' },
  time: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  panel: { marginTop: 6, padding: 12, borderRadius: 8, backgroundColor: '$lightGrayBackground' },
  notice: { flexDirection: 'row', gap: 8, padding: 8, borderRadius: 6, backgroundColor: '#FEF6E6' },
  noticeText: { flex: 1, fontSize: 12, lineHeight: 18, color: themes.$gray },
  title: { ...texts.strong, marginTop: 12, marginBottom: 4 },
  product: { flexDirection: 'row', gap: 12, padding: 8, borderRadius: 6, backgroundColor: '$white' },
  picture: { borderRadius: 8 },
  facts: { flex: 1, alignItems: 'flex-start', gap: 4 },
  tag: {
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: '$gray',
    backgroundColor: '$lightGrayBackground',
  },
})
