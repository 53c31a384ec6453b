import { looseRecord, oneOf, text } from './arguments'
import { flow, func, get } from './mall'

/** Operations that the client calls at startup. */
get('/api/vantle/app/config', {}, () => ({
  registrationId: 2001,
  distributionLevelRuleArticle: 30004,
  memberLevelRuleArticle: 30005,
  pointsRuleArticle: 30006,
}))
get('/api/vantle/change-language', {}, () => true)
get('/api/vantle/app/inject/upgradeKey', looseRecord({}), () => true)

/**
 * Orders that are accepted automatically have no pick-up orders, which exist only for dealers and for big customers who buy by
 * volume.
 */
func('domain_trade2b_QuerySettingTradeControlSettingBuiltInFunc', {}, (_, { visitor }) => ({
  isEnableAutoAcceptTradeOrder: !['DEALER', 'BIG_CONSUMER_X'].includes(visitor?.role ?? ''),
}))

/** WeChat's SDK requires this signature before a page can be shared. */
flow('marketing_AssembleWechatSignInfoFlow', { url: text }, ({ url }) => ({
  appId: 'mall',
  timestamp: Math.floor(Date.now() / 1000),
  nonceStr: 'mall',
  signature: `signature of ${url}`,
}))

/** No update, and no advertisement at startup. */
func('cms2b_AnonymousQueryCmsVersionUpdateBOFunc', { client: text.optional(), channel: text }, () => null)
func('cms2b_AnonymousQueryPlatformBOFunc', { platform: oneOf('ANDROID', 'IOS') }, () => [])
