import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Dimmable } from '@/kit/Dimmable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { lazySheet } from '@/shared/dialogs/lazySheet'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice, PRICE_DECIMALS } from '@/vocabulary/formatPrice'
import { getPromotionPrice, moneyValue } from '@/vocabulary/itemArithmetic'
import { BarRow } from './BarRow'
import type { ItemDetail } from './useItemDetail'

type Props = {
  detail: ItemDetail
  /** Separator above the row. */
  hasLine: boolean
}

/** Current promotions for dealers, and the reduced price. */
export function PromotionBar({ detail, hasLine }: Props) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  const { offer, price, phase, isCurrent } = detail
  const { data: promotions = [], loading, failed, refresh } = detail.promotions
  /** If the page renders before the promotions have loaded, their space stays reserved to avoid a layout shift. */
  const [isLate] = useState(loading && !promotions.length)
  const label = formatMessage({ id: 'trade.itemDetail.promotionTag', defaultMessage: '促销' })
  const unit = offer.salePrcUnit?.unitName
  // Promotions do not apply to auctions.
  const reduced = phase ? undefined : getPromotionPrice(promotions, price, moneyValue(offer.skuPrc?.factoryPrc))
  if (!promotions.length) {
    return (
      (isLate || failed) && (
        <View style={isLate && styles.room}>
          <BarRow hasLine={hasLine} label={label} onPress={failed && !loading ? refresh : undefined}>
            {loading ? '加载中...' : failed ? '加载失败，点击重试' : '暂无促销活动'}
          </BarRow>
        </View>
      )
    )
  }
  return (
    <View style={isLate && styles.room}>
      {reduced !== undefined && (
        <BarRow hasLine={hasLine} label={formatMessage({ id: 'trade.itemDetail.promotionPrice', defaultMessage: '促销价' })}>
          <Dimmable isDimmed={loading || !isCurrent} style={styles.price}>
            <FormatFee
              fee={formatPrice({ price: reduced, decimal: PRICE_DECIMALS })}
              size={18}
              sideSize={14}
              precision={PRICE_DECIMALS}
            />
            {!!unit && <Text style={styles.unit}>/{unit}</Text>}
          </Dimmable>
        </BarRow>
      )}
      <BarRow hasLine={hasLine || reduced !== undefined} label={label} onPress={() => setOpen(true)}>
        {promotions.slice(0, 2).map(({ id, promotionCampaignTag }) => (
          <Text key={id} numberOfLines={1} style={styles.tag}>
            {promotionCampaignTag}
          </Text>
        ))}
      </BarRow>
      <PromotionListModal visible={isOpen} promotions={promotions} detail={detail} onClose={() => setOpen(false)} />
    </View>
  )
}

const PromotionListModal = lazySheet(() => import('./PromotionListModal').then(part => part.PromotionListModal))

const styles = createStyle({
  /** Fits the tallest content: the price and two lines of promotions. */
  room: { minHeight: 120 },
  price: { flexDirection: 'row', alignItems: 'baseline' },
  unit: { fontSize: 12, color: '$colorTextNote' },
  tag: { fontSize: 14, lineHeight: 22, color: '$colorText' },
})
