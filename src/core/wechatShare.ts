import { isWechat } from '@/platform/flags'
import { flow } from './operations'

/** What WeChat shows of a page that somebody shares. */
export type WechatShareData = { title?: string; desc?: string; link?: string; imgUrl?: string }

/** WeChat's own library, which the web page brings along. */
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

/** Every page can be shared; the ones that say themselves what they show are left alone. */
export async function injectDefaultWechatShare() {
  if (!isWechat) return
  await followAddress()
  if (!/^\/(activity|items\/[^/]+\/[^/]+)$/.test(location.pathname)) share({})
}

/** Sets what is shared of the current page, over the defaults. Does nothing outside WeChat. */
export async function injectWechatShareWithCustom(data: WechatShareData) {
  if (!isWechat) return
  await followAddress()
  share(data)
}

/** A page is shown a moment before its address. On the way back the browser takes longest. */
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

/** WeChat accepts share data only on a page whose address the mall's server has signed. */
async function sign(sdk: WechatSdk, url: string) {
  const signature = await flow<object>(
    'marketing_AssembleWechatSignInfoFlow',
    { url },
    { quiet: true, preventToLogin: true },
  ).catch(() => undefined)
  if (signature) sdk.config({ ...signature, jsApiList })
}

const jsApiList = ['updateTimelineShareData', 'updateAppMessageShareData', 'onMenuShareAppMessage', 'onMenuShareTimeline']
