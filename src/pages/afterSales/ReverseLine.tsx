import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { PromotionTags } from '@/shared/goods/PromotionTags'
import { attributesText } from '@/vocabulary/items'
import { appliedPromotions } from '@/vocabulary/linePromotions'
import { isDistributor } from '@/vocabulary/roles'
import type { ReverseTradeOrder, ReverseTradeOrderLine } from './service'

type Props = { line: ReverseTradeOrderLine; request: ReverseTradeOrder; onPress: () => void }

/** Goods of a request, and their delivery address. */
export function ReverseLine({ line, request, onPress }: Props) {
  const { role } = useCommonData()
  const { skuBO: sku = {}, reverseLineSaleNum = 0, reverseLineAmt = {}, tradeOrderLineBO } = line
  const districts = request.receiveAddress?.districtList
  const place = [1, 2, 3].map(level => districts?.find(({ districtLevel }) => districtLevel === level)?.districtName ?? '')
  return (
    <GoodsRow
      image={sku.image}
      name={sku.name}
      variant={attributesText(sku.attributes, ' ; ')}
      price={reverseLineAmt}
      figures={[`x${reverseLineSaleNum}`]}
      onPress={onPress}
    >
      <View style={styles.place}>
        <Text numberOfLines={1} style={styles.district}>
          {districts ? place.join('/') : '-'}
        </Text>
      </View>
      {isDistributor(role) && <PromotionTags promotions={appliedPromotions(tradeOrderLineBO?.skuPromotionCampaignTO)} />}
    </GoodsRow>
  )
}

const styles = createStyle({
  place: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: '$radius_sm', backgroundColor: '$colorBackground' },
  district: texts.detail,
})
