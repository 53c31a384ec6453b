import { choosePromotion, currentPromotion, promotionOptions, shownPromotions } from './linePromotions'

const promotion = (promotionCampaignId: number, isSuperposition = false) => ({ promotionCampaignId, isSuperposition })
const [best, gift, off, combined] = [promotion(1), promotion(2), promotion(3), promotion(4, true)]
const offer = { promotionAmountList: [best], changePromotionAmountList: [off, combined], changeGiftList: [gift] }

test('offers the default, the combined promotions and single ones', () => {
  expect(promotionOptions(offer).map(({ value }) => value)).toEqual(['best', 'superposition', 3, 2])
  expect(promotionOptions({ promotionAmountList: [best] })).toEqual([])
})

test.each([
  ['best' as const, { promotionAmountList: [best] }, [best]],
  ['superposition' as const, { changePromotionAmountList: [combined], changeGiftList: [] }, [combined]],
  [2, { changePromotionAmountList: [], changeGiftList: [gift] }, [gift]],
])('sends the choice %s, and recognizes it in the response', (choice, sent, shown) => {
  const chosen = choosePromotion(offer, choice)
  expect(chosen).toEqual(sent)
  expect(currentPromotion(chosen)).toBe(choice)
  expect(shownPromotions({ matchShopCampaign: offer, selectShopCampaign: chosen })).toEqual(shown)
})
