import { oneOf, text, whole } from './arguments'
import { flow, func, get } from './mall'

/** What the client asks for while it starts. */
get('/api/vantle/app/config', {}, () => ({
  registrationId: 2001,
  distributionLevelRuleArticle: 30004,
  memberLevelRuleArticle: 30005,
  pointsRuleArticle: 30006,
}))
get('/api/vantle/change-language', {}, () => true)
get('/api/vantle/app/inject/upgradeKey', whole({}), () => true)

/** Whose orders are accepted at once has no pick-up orders: they are for dealers and the big customers who buy by volume. */
func('domain_trade2b_QuerySettingTradeControlSettingBuiltInFunc', {}, (_, { visitor }) => ({
  isEnableAutoAcceptTradeOrder: !['DEALER', 'BIG_CONSUMER_X'].includes(visitor?.role ?? ''),
}))

/** What WeChat's library wants to see before a page may be shared. */
flow('marketing_AssembleWechatSignInfoFlow', { url: text }, ({ url }) => ({
  appId: 'mall',
  timestamp: Math.floor(Date.now() / 1000),
  nonceStr: 'mall',
  signature: `signature of ${url}`,
}))

/** No newer version, no launch advertisement. */
func('cms2b_AnonymousQueryCmsVersionUpdateBOFunc', { client: text.optional(), channel: text }, () => null)
func('cms2b_AnonymousQueryPlatformBOFunc', { platform: oneOf('ANDROID', 'IOS') }, () => [])
