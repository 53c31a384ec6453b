import { useAppConfig } from '@/core/appConfig'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

/** Link to the rules in the header of a page. */
export function RulesLink({ of }: { of: 'level' | 'points' }) {
  const rules = useRules(of)
  return rules ? (
    <Pressable accessibilityRole="link" onPress={() => rules.open()}>
      <Text style={styles.text}>{rules.title}</Text>
    </Pressable>
  ) : null
}

/** Link to the rules for levels or points. Undefined if the backend has no article for them. */
export function useRules(of: 'level' | 'points') {
  const { formatMessage } = useIntl()
  const { memberLevelRuleArticle, pointsRuleArticle } = useAppConfig()
  const title =
    of === 'level'
      ? formatMessage({ id: 'user.member.levelRules', defaultMessage: '等级规则' })
      : formatMessage({ id: 'user.member.pointsRules', defaultMessage: '积分规则' })
  const articleId = of === 'level' ? memberLevelRuleArticle : pointsRuleArticle
  return articleId
    ? { title, open: () => NavigationService.navigate('Article', { title, buttons: false, articleId }) }
    : undefined
}

const styles = createStyle({ text: { fontSize: 14, lineHeight: 20, color: '$colorBtnText' } })
