/** Only inside WeChat's browser: the mall's server signs the user in by WeChat and comes back to "/wechat_mp". */
export function wechatAuthorize(mode: 'assign' | 'replace' = 'assign') {
  // Going back after the authorisation lands on the home page.
  if (window.history.length === 1) window.history.replaceState(null, '', '/index')
  window.location[mode]('/api/user/web/third-part/authorization?targetUrl=&type=wechat_mp')
  return true
}
