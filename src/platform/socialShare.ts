import { isAndroid } from './flags'
import { nativeModule } from './nativeModule'

/** Where a phone can share something to. */
export type ShareChannel = 'wechat' | 'wechat_circle' | 'sina'

export type ShareContent = {
  channel: ShareChannel
  /** A picture alone, or a card that leads to a page. */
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
  /** Further places of the same app. */
  subChannel?: readonly ShareChannel[]
}

/** The phone's module for it. Browsers have none, nor has a build without the channels' own kits. */
export const ShareHandler = nativeModule<{
  getChannelInfo: () => Promise<ChannelInfo[]>
  share: (content: ShareContent) => Promise<{ success?: boolean }>
}>('ShareHandler')

export const canShare = ({ isChannelAppInstall, isSupportShare }: ChannelInfo) =>
  isAndroid ? isChannelAppInstall : isSupportShare
