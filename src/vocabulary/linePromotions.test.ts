import { choosePromotion, currentPromotion, promotionOptions, shownPromotions } from './linePromotions'

const promotion = (promotionCampaignId: number, isSuperposition = false) => ({ promotionCampaignId, isSuperposition })
const [best, gift, off, combined] = [promotion(1), promotion(2), promotion(3), promotion(4, true)]
const offer = { promotionAmountList: [best], changePromotionAmountList: [off, combined], changeGiftList: [gift] }

test('the buyer chooses between the best offer, those that go together and single ones', () => {
  expect(promotionOptions(offer).map(({ value }) => value)).toEqual(['best', 'superposition', 3, 2])
  expect(promotionOptions({ promotionAmountList: [best] })).toEqual([])
})

test.each([
  ['best' as const, { promotionAmountList: [best] }, [best]],
  ['superposition' as const, { changePromotionAmountList: [combined], changeGiftList: [] }, [combined]],
  [2, { changePromotionAmountList: [], changeGiftList: [gift] }, [gift]],
])('the choice %s is sent, and shown when it comes back', (choice, sent, shown) => {
  const chosen = choosePromotion(offer, choice)
  expect(chosen).toEqual(sent)
  expect(currentPromotion(chosen)).toBe(choice)
  expect(shownPromotions({ matchShopCampaign: offer, selectShopCampaign: chosen })).toEqual(shown)
})
