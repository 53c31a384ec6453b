import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { Radio } from '@/kit/Radio/Radio'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Icon } from '@/shared/pictures/Icon'
import {
  choosePromotion,
  currentPromotion,
  type LinePromotions,
  type PromotionChoice,
  promotionOptions,
  type SkuPromotionCampaign,
  shownPromotions,
} from '@/vocabulary/linePromotions'
import { PromotionTags } from './PromotionTags'

type Props = LinePromotions & {
  /** Lets the buyer choose other promotions if available. */
  showSwitch?: boolean
  updateProductPromotion?: (chosen: SkuPromotionCampaign) => void
}

export function LinePromotionList({ showSwitch, updateProductPromotion, ...line }: Props) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  const { matchShopCampaign = {}, selectShopCampaign } = line
  const shown = shownPromotions(line)
  const options = showSwitch ? promotionOptions(matchShopCampaign) : []
  const current = currentPromotion(selectShopCampaign)
  if (!shown.length && !options.length) return null

  const choose = (choice: PromotionChoice) => {
    if (choice === current) return
    setOpen(false)
    updateProductPromotion?.(choosePromotion(matchShopCampaign, choice))
  }

  return (
    <View style={styles.list}>
      <PromotionTags promotions={shown} />
      {options.length > 0 && (
        <Pressable style={styles.change} onPress={() => setOpen(true)}>
          <Text style={styles.changeText}>{formatMessage({ id: 'trade.cart.promotion.switch', defaultMessage: '换促销' })}</Text>
          <Icon type="down" size={12} color={themes.$tagRedColor} />
        </Pressable>
      )}
      <CommonModal
        visible={isOpen}
        title={formatMessage({ id: 'trade.cart.promotion.switchTitle', defaultMessage: '更换促销活动' })}
        onClose={() => setOpen(false)}
      >
        <View accessibilityRole="radiogroup">
          {options.map(({ value, promotions }, index) => (
            <Radio key={index} position="left" checked={value === current} style={styles.option} onChange={() => choose(value)}>
              <View style={styles.optionTexts}>
                {promotions.length ? (
                  promotions.map(({ promotionCampaignTag }, at) => (
                    <Text key={at} style={styles.optionText}>
                      {promotionCampaignTag || '-'}
                    </Text>
                  ))
                ) : (
                  <Text style={styles.optionText}>
                    {formatMessage({ id: 'trade.cart.promotion.best', defaultMessage: '最佳优惠' })}
                  </Text>
                )}
              </View>
            </Radio>
          ))}
        </View>
      </CommonModal>
    </View>
  )
}

const styles = createStyle({
  list: { alignItems: 'flex-start', gap: 4, marginTop: 4 },
  change: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    width: 60,
    height: 20,
    borderRadius: 4,
    backgroundColor: '#FBEAE6',
  },
  changeText: { fontSize: 12, lineHeight: 18, color: '$tagRedColor' },
  option: { flex: 1, minHeight: 48, marginHorizontal: 0, borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
  optionTexts: { flex: 1, gap: 4, paddingVertical: 12 },
  optionText: { fontSize: 14, lineHeight: 20, color: '$colorText' },
})
