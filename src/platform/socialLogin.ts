import { nativeModule } from './nativeModule'

/** Accounts that a phone can sign in with, or the phone's own number. */
export type SocialChannel = 'CHANNEL_QQ' | 'CHANNEL_WECHAT' | 'CHANNEL_SINA' | 'CHANNEL_APPLE' | 'CHANNEL_PHONE'

type ChannelInfo = {
  channel: SocialChannel
  isChannelAppInstall: boolean
  isChannelSupport: boolean
  isSupportLogin: boolean
}

/** The credentials that a channel returns. Each channel sets only some of them. */
export type Credentials = { code?: string; accessToken?: string; openId?: string; token?: string }

/** The native module for signing in. Browsers do not have it, and neither do builds without the channels' SDKs. */
export const LoginHandler = nativeModule<{
  /** In the order in which to offer them. */
  getChannelInfo: () => Promise<ChannelInfo[]>
  /** Opens the channel's own sign-in. Rejects if the user cancels. */
  login: (request: { channel: SocialChannel }) => Promise<Credentials>
}>('LoginHandler')

export const canSignIn = ({ isChannelAppInstall, isChannelSupport, isSupportLogin }: ChannelInfo) =>
  isChannelAppInstall && isChannelSupport && isSupportLogin
