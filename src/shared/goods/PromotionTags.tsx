import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import type { LinePromotion } from '@/vocabulary/linePromotions'

/**
 * Tags with the type and benefit of promotions: `<PromotionTags promotions={appliedPromotions(line.skuPromotionCampaignTO)} />`.
 */
export const PromotionTags = ({ promotions }: { promotions: readonly LinePromotion[] }) =>
  promotions.map(({ promotionCampaignTag }, index) => {
    const [kind = '', description = ''] = (promotionCampaignTag || '-').split('：')
    return (
      <Text key={index} style={styles.tag}>
        {kind}
        <Text style={styles.description}>{`\u00a0\u00a0${description}`}</Text>
      </Text>
    )
  })

const styles = createStyle({
  tag: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: '$tagRedColor',
    backgroundColor: '#FBEAE6',
  },
  description: { color: '$colorText' },
})
