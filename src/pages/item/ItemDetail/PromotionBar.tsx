import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice } from '@/vocabulary/formatPrice'
import { getPromotionPrice, numberIn } from '@/vocabulary/itemArithmetic'
import { BarRow } from './BarRow'
import { PromotionListModal } from './PromotionListModal'
import type { ItemDetail } from './useItemDetail'

/** What is taken off for dealers at the moment, and the price that is left. */
export function PromotionBar({ detail }: { detail: ItemDetail }) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  const { offer, price, promotions } = detail
  const { salePrcUnit } = offer
  const reduced = getPromotionPrice(promotions, price, numberIn(offer.skuPrc?.factoryPrc))
  if (!promotions.length) return null

  return (
    <>
      {reduced !== undefined && (
        <BarRow label={formatMessage({ id: 'trade.itemDetail.promotionPrice', defaultMessage: '促销价' })}>
          <View style={styles.price}>
            <FormatFee fee={formatPrice({ price: reduced, decimal: 6 })} size={18} sideSize={14} precision={6} />
            {!!salePrcUnit?.unitName && <Text style={styles.unit}>/{salePrcUnit.unitName}</Text>}
          </View>
        </BarRow>
      )}
      <BarRow
        hasLine
        label={formatMessage({ id: 'trade.itemDetail.promotionTag', defaultMessage: '促销' })}
        onPress={() => setOpen(true)}
      >
        {promotions.slice(0, 2).map(({ id, promotionCampaignTag }) => (
          <Text key={id} numberOfLines={1} style={styles.tag}>
            {promotionCampaignTag}
          </Text>
        ))}
      </BarRow>
      <PromotionListModal visible={isOpen} promotions={promotions} detail={detail} onClose={() => setOpen(false)} />
    </>
  )
}

const styles = createStyle({
  price: { flexDirection: 'row', alignItems: 'baseline' },
  unit: { fontSize: 12, color: '$colorTextNote' },
  tag: { fontSize: 14, lineHeight: 22, color: '$colorText' },
})
