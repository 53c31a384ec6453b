/** Signs in with WeChat, only inside its browser. The mall's server handles the authorization and returns to "/wechat_mp". */
export function wechatAuthorize(mode: 'assign' | 'replace' = 'assign') {
  // Going back after the authorization leads to the home page.
  if (window.history.length === 1) window.history.replaceState(null, '', '/index')
  window.location[mode]('/api/user/web/third-part/authorization?targetUrl=&type=wechat_mp')
  return true
}
