import { nativeModule } from './nativeModule'

/** By which account, or by which number, a phone can sign somebody in. */
export type SocialChannel = 'CHANNEL_QQ' | 'CHANNEL_WECHAT' | 'CHANNEL_SINA' | 'CHANNEL_APPLE' | 'CHANNEL_PHONE'

type ChannelInfo = {
  channel: SocialChannel
  isChannelAppInstall: boolean
  isChannelSupport: boolean
  isSupportLogin: boolean
}

/** What a channel hands over of its user; each gives its own part of it. */
export type Credentials = { code?: string; accessToken?: string; openId?: string; token?: string }

/** The phone's module for it. Browsers have none, nor has a build without the channels' own kits. */
export const LoginHandler = nativeModule<{
  /** In the order in which they are to be offered. */
  getChannelInfo: () => Promise<ChannelInfo[]>
  /** The channel's own sign-in; fails when the user turns back. */
  login: (request: { channel: SocialChannel }) => Promise<Credentials>
}>('LoginHandler')

export const canSignIn = ({ isChannelAppInstall, isChannelSupport, isSupportLogin }: ChannelInfo) =>
  isChannelAppInstall && isChannelSupport && isSupportLogin
