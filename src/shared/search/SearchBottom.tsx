import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useInsets } from '@/kit/useInsets'
import { FormatFee } from '@/shared/prices/FormatFee'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { campaignHint } from './campaignHint'
import { useSearch } from './SearchContext'

/** A footer below a campaign's products with their total in the cart and the next reward. */
export function SearchBottom() {
  const { formatMessage } = useIntl()
  const { bottom } = useInsets()
  const { cartChanges } = useCommonData()
  const { campaignInfo, loadCampaignInfo } = useSearch()
  useOnFocus(loadCampaignInfo, cartChanges)
  const hint = campaignHint(campaignInfo?.cartGroup?.selectHitCampaign)
  return (
    <View style={[styles.bar, { height: 48 + bottom, paddingBottom: 8 + bottom }]}>
      <View style={styles.standing}>
        <View style={styles.total}>
          <Text style={styles.label}>{formatMessage({ id: 'member.search.totalPrice', defaultMessage: '总价：' })}</Text>
          <FormatFee fee={campaignInfo?.cartSummary?.totalAmt?.value} />
        </View>
        {hint && (
          <Text numberOfLines={1} style={styles.hint}>
            {formatMessage(...hint)}
          </Text>
        )}
      </View>
      <Button type="primary" rank="card" onPress={() => NavigationService.navigate('TabCart')}>
        {formatMessage({ id: 'member.search.cart', defaultMessage: '查看购物车' })}
      </Button>
    </View>
  )
}

const styles = createStyle({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: '$white',
    boxShadow: '0 0 1px rgba(0, 0, 0, 0.35)',
  },
  standing: { flex: 1, justifyContent: 'center' },
  total: { flexDirection: 'row', alignItems: 'baseline' },
  label: { ...texts.note, lineHeight: 20 },
  hint: { fontSize: 10, lineHeight: 14, color: '$primaryColor' },
})
