import { isWechat } from '@/platform/flags'
import { flow } from './operations'

/** What WeChat shows for a shared page. */
export type WechatShareData = { title?: string; desc?: string; link?: string; imgUrl?: string }

/** WeChat's JavaScript SDK, which the web page loads. */
type WechatSdk = Record<(typeof shareCalls)[number], (data: WechatShareData) => void> & {
  config: (signature: object) => void
  ready: (then: () => void) => void
}
declare global {
  var wx: WechatSdk | undefined
}

const shareCalls = [
  'onMenuShareAppMessage',
  'onMenuShareTimeline',
  'updateAppMessageShareData',
  'updateTimelineShareData',
] as const

/** Sets the default share data, except on pages that set their own. */
export async function injectDefaultWechatShare() {
  if (!isWechat) return
  await followAddress()
  if (!/^\/(activity|items\/[^/]+\/[^/]+)$/.test(location.pathname)) share({})
}

/** Sets the share data of the current page, on top of the defaults. Does nothing outside WeChat. */
export async function injectWechatShareWithCustom(data: WechatShareData) {
  if (!isWechat) return
  await followAddress()
  share(data)
}

/** A page is shown shortly before its URL changes. Going back takes the browser longest. */
const followAddress = () => new Promise(resolve => setTimeout(resolve, 300))

function share(data: WechatShareData) {
  const sdk = globalThis.wx
  if (!sdk) return
  const address = location.href.replace(/#.*/, '')
  const shared = {
    link: address,
    title: '在线商城商城',
    desc: '赶快进入吧',
    imgUrl: process.env.EXPO_PUBLIC_SHARE_PICTURE || `${location.origin}/share.png`,
    ...data,
  }
  sign(sdk, address)
  sdk.ready(() => {
    for (const call of shareCalls) sdk[call](shared)
  })
}

/** WeChat only accepts share data for a URL that the mall's server has signed. */
async function sign(sdk: WechatSdk, url: string) {
  const signature = await flow<object>(
    'marketing_AssembleWechatSignInfoFlow',
    { url },
    { quiet: true, preventToLogin: true },
  ).catch(() => undefined)
  if (signature) sdk.config({ ...signature, jsApiList })
}

const jsApiList = ['updateTimelineShareData', 'updateAppMessageShareData', 'onMenuShareAppMessage', 'onMenuShareTimeline']
