import { isAndroid } from './flags'
import { nativeModule } from './nativeModule'

/** Apps that a phone can share to. */
export type ShareChannel = 'wechat' | 'wechat_circle' | 'sina'

export type ShareContent = {
  channel: ShareChannel
  /** An image, or a card that links to a page. */
  shareType: 'image' | 'webpage'
  image?: string
  shrinkImage?: string
  title: string
  content: string
  url: string
}

export type ChannelInfo = {
  channel: ShareChannel
  isChannelAppInstall: boolean
  isSupportShare: boolean
  /** Other destinations in the same app. */
  subChannel?: readonly ShareChannel[]
}

/** The native module for sharing. Browsers do not have it, and neither do builds without the channels' SDKs. */
export const ShareHandler = nativeModule<{
  getChannelInfo: () => Promise<ChannelInfo[]>
  share: (content: ShareContent) => Promise<{ success?: boolean }>
}>('ShareHandler')

export const canShare = ({ isChannelAppInstall, isSupportShare }: ChannelInfo) =>
  isAndroid ? isChannelAppInstall : isSupportShare
