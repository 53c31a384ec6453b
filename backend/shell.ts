import { flow, func, get, getOrPost } from './mall'

/** What the client asks for while it starts. */
get('/api/vantle/app/config', () => ({ registrationId: 2001, distributionLevelRuleArticle: 30004 }))
getOrPost('/api/vantle/change-language', () => true)
getOrPost('/api/vantle/app/inject/upgradeKey', () => true)

func('domain_trade2b_QuerySettingTradeControlSettingBuiltInFunc', () => ({ isEnableAutoAcceptTradeOrder: true }))

/** What WeChat's library wants to see before a page may be shared. */
flow('marketing_AssembleWechatSignInfoFlow', ({ url }: { url: string }) => ({
  appId: 'mall',
  timestamp: Math.floor(Date.now() / 1000),
  nonceStr: 'mall',
  signature: `signature of ${url}`,
}))

/** No newer version, no launch advertisement. */
func('cms2b_AnonymousQueryCmsVersionUpdateBOFunc', () => null)
func('cms2b_AnonymousQueryPlatformBOFunc', () => [])
