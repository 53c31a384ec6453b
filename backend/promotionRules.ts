import { paged } from './arguments'
import { func, page } from './mall'

func('b2b_promotion_campaign_PagingPromotionCampaignFunc', paged(), (query, { world }) =>
  page(
    world.campaigns.promotions.map(({ id, type, tag }) => ({
      id,
      promotionCampaignName: tag.split('：')[0],
      promotionCampaignType: type,
    })),
    query,
  ),
)
