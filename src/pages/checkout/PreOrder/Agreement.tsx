import { View } from 'react-native'
import { useEnv } from '@/core/environment'
import { defineMessage, type MessageDescriptor, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CAMPAIGN_SUB_TYPE } from '@/vocabulary/campaigns'
import { orderStyles } from '../orderStyles'

type Props = { kinds: string[]; checked: boolean; onChange: (checked: boolean) => void }

/** Consent to the rules of a campaign, which some goods require. */
export function Agreement({ kinds, checked, onChange }: Props) {
  const { formatMessage } = useIntl()
  const env = useEnv()
  return (
    <View style={[orderStyles.section, styles.row]}>
      <Checkbox checked={checked} onChange={onChange}>
        <Text style={texts.body}>
          {formatMessage({ id: 'trade.preorder.table.agreeProtocol', defaultMessage: '我已阅读并同意' })}
        </Text>
      </Checkbox>
      {kinds.map(kind => {
        const rule = rules[kind]
        if (!rule) return null
        const read = () => NavigationService.navigate('Content', { id: env[rule.article], type: 'text' })
        return (
          <Pressable key={kind} accessibilityRole="link" onPress={read}>
            <Text style={styles.rule}>《{formatMessage(rule.name)}》</Text>
          </Pressable>
        )
      })}
    </View>
  )
}

type RuleArticle = 'straightDownArticleId' | 'presellArticleId' | 'secKillArticleId' | 'groupPurchasingArticleId'
const rules: Record<string, { name: MessageDescriptor; article: RuleArticle }> = {
  [CAMPAIGN_SUB_TYPE.straightDown]: {
    name: defineMessage({ id: 'trade.preorder.table.straightRule', defaultMessage: '直降规则' }),
    article: 'straightDownArticleId',
  },
  [CAMPAIGN_SUB_TYPE.presale]: {
    name: defineMessage({ id: 'trade.preorder.table.presaleRule', defaultMessage: '预售规则' }),
    article: 'presellArticleId',
  },
  [CAMPAIGN_SUB_TYPE.seckill]: {
    name: defineMessage({ id: 'trade.preorder.table.flashSaleRule', defaultMessage: '秒杀规则' }),
    article: 'secKillArticleId',
  },
  [CAMPAIGN_SUB_TYPE.groupPurchasing]: {
    name: defineMessage({ id: 'trade.preorder.table.groupRule', defaultMessage: '拼团规则' }),
    article: 'groupPurchasingArticleId',
  },
}

const styles = createStyle({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingVertical: 12 },
  rule: { ...texts.body, color: '$primaryColor' },
})
