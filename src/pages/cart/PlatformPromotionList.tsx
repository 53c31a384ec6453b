import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import type { CartCampaign } from '@/vocabulary/cartCampaigns'
import { Promotion } from './Promotion'

const INITIAL_COUNT = 3

type Props = { promotionList: CartCampaign[]; businessType: string }

/** The mall's campaigns that apply to the cart. */
export function PlatformPromotionList({ promotionList, businessType }: Props) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  return (
    <View style={styles.card}>
      {promotionList.slice(0, isOpen ? undefined : INITIAL_COUNT).map((campaign, index) => (
        <View key={campaign.benefitCampaignLink?.id ?? index} style={index > 0 && styles.line}>
          <Promotion campaign={campaign} businessType={businessType} />
        </View>
      ))}
      {promotionList.length > INITIAL_COUNT && (
        <Pressable aria-expanded={isOpen} style={[styles.toggle, styles.line]} onPress={() => setOpen(!isOpen)}>
          <Text style={styles.toggleText}>
            {isOpen
              ? formatMessage({ id: 'trade.cart.table.platformPackupText', defaultMessage: '收起' })
              : formatMessage({ id: 'trade.cart.table.platformExpandText', defaultMessage: '更多' })}
          </Text>
          <Icon type={isOpen ? 'up' : 'down'} size={12} color={themes.$colorTextAssist} />
        </Pressable>
      )}
    </View>
  )
}

const styles = createStyle({
  card: { marginTop: 8, paddingHorizontal: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  line: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, height: 40 },
  toggleText: texts.note,
})
