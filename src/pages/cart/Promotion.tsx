import { View } from 'react-native'
import { refresh } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Tag } from '@/kit/Tag'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import { ACTIVITY_KEY_TYPE } from '@/vocabulary/campaigns'
import { type CartCampaign, GIFT_SEND_TYPE, type GiftPromotion, useActivityText } from '@/vocabulary/cartCampaigns'

/** The buyer's progress in a campaign, and a link to its goods. */
export function Promotion({ campaign, businessType }: { campaign: CartCampaign; businessType: string }) {
  const { formatMessage } = useIntl()
  const { benefitCampaignLink: link = {}, display, satisfied, discount, lines = [], giftPromotion } = campaign
  const text = useActivityText(campaign, giftPromotion?.candidateGiftCartLines?.filter(({ checked }) => checked).length)
  const isAutomatic = discount?.noCalculatedResult?.giftSendType === GIFT_SEND_TYPE.systemChoose
  const hasChoice = satisfied && (display?.key === ACTIVITY_KEY_TYPE.freeGift || display?.key === ACTIVITY_KEY_TYPE.exchange)

  const ids = {
    benefitId: link.benefit?.id,
    benefitCampaignLinkId: link.id,
    benefitGroupType: link.benefit?.group,
  }
  const search = () =>
    NavigationService.navigate('Search', {
      campaignId: link.campaign?.id,
      optionalParams: JSON.stringify({ ...ids, activityText: text, playTags: link.playTags, businessType }),
    })
  const chooseGifts = async (promotion: GiftPromotion) => {
    await refresh('giftCommonData', { promotion })
    NavigationService.navigate('ChooseGift')
  }
  const openRules = () =>
    NavigationService.navigate('PromotionList', {
      ...ids,
      campaignId: link.campaign?.id,
      cartLineIds: lines.join(),
      key: display?.key,
    })

  const choose = () => (giftPromotion ? void chooseGifts(giftPromotion) : openRules())

  return (
    <View style={styles.row}>
      {!!link.playTags && <Tag>{link.playTags}</Tag>}
      <Text style={styles.text}>{text}</Text>
      {!isAutomatic && (
        <Pressable accessibilityRole="link" style={styles.link} onPress={hasChoice ? choose : search}>
          <Text style={styles.linkText}>
            {hasChoice
              ? formatMessage({ id: 'trade.cart.table.activitySelectBtn', defaultMessage: '选择' })
              : satisfied
                ? formatMessage({ id: 'trade.cart.table.activityViewBtn', defaultMessage: '去逛逛' })
                : formatMessage({ id: 'trade.cart.table.activityAddonBtn', defaultMessage: '去凑单' })}
          </Text>
          <Icon type="right" size={12} color={themes.$primaryColor} />
        </Pressable>
      )}
    </View>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12 },
  text: { ...texts.detail, flex: 1, color: '$colorText' },
  link: { flexDirection: 'row', alignItems: 'center' },
  linkText: { ...texts.detail, color: '$primaryColor' },
})
