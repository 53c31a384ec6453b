import { once } from '@/core/operations'
import { isNo, request } from '@/core/request'
import type { Credentials } from '@/platform/socialLogin'

// Signing in. The session lives in the request client's cookies: no answer holds anything to keep.

/** What every code by text message is asked for with. */
type CodeRequest = { captcha: string; token: string }

export const sendSmsForQuickLogin = (form: CodeRequest & { mobile: string; prefix: number }) =>
  post('login/login-send-sms-code', form)

export const loginBySms = (form: { mobile: string; captcha: string; smsCode: string; prefix: number }) =>
  post('login/login-by-sms-code', { ...form, isApp: true })

/** Whether the next password of this account must come with a captcha. */
export const captchaChallenge = (identify: string) => get<boolean>('login/login-captcha-challenge', { identify })

/** Some malls answer a wrong password like a missing session, which nobody talks about otherwise. */
export const login = (form: { identify: string; password: string; captcha?: string; token: string }, refusal?: string) =>
  request<unknown>(`${USER}login/buyer/identify`, { method: 'POST', data: { ...form, isApp: true }, quiet: false, refusal })

export const logout = () => post('login/logout')

// By an account of somebody else's, or by the phone's own number. A refusal for want of a number is no failure to talk about.

export const qqThirdLogin = ({ accessToken, openId }: Credentials) => signInBy('qq', { accessToken, openId })
export const wechatThirdLogin = ({ code }: Credentials) => signInBy('we-chat', { code, appName: 'dovrel' })
export const weiboThirdLogin = ({ accessToken }: Credentials) => signInBy('weibo-app', { accessToken })
export const appleThirdLogin = ({ code, accessToken, openId }: Credentials) =>
  signInBy('apple', { authorizationCode: code, identityToken: accessToken, appleUserId: openId })

const signInBy = (channel: string, data: object) =>
  request<unknown>(`${USER}third-part/app/${channel}/login`, { method: 'POST', data: { ...data, isApp: true }, quiet: true })

export const localPhoneNumberLogin = (token: string) => post('login/login-by-local-number', { token })

/** Inside WeChat's browser, which has sent the user back with these. */
export const webWechatLogin = (data: { code: string; state: string }) =>
  request<unknown>(`${USER}third-part/auth/wechat_mp`, { data: { ...data, isApp: true }, quiet: true })

/** The mall knows who it is, but has no phone number of his. */
export const NEEDS_PHONE = 'uc.account.need.bind.mobile'

export const sendSmsForBinding = (form: CodeRequest & { mobile: string; prefix: string | number }) =>
  post('third-part/bind/mobile-send-sms-code', form)

/** The mall remembers which account has just asked to be let in. */
export const bindPhone = (form: { mobile: string; smsCode: string }) =>
  post('third-part/bind/mobile-by-sms-code', { ...form, isApp: true, thirdAccountParam: {} })

/** The social accounts that sign in as this user, by the mall's codes for them. */
export const getBindType = async () => (await get<string[]>('third-part/list-bound')) ?? []
export const bindWechat = ({ code }: Credentials) => post('third-part/app/we-chat/login', { code, bind: true })
export const unbindSocialAccount = (thirdAccountType: string) => post('third-part/unbind', { thirdAccountType })

// Registration

/** Whether somebody has signed up with this number. */
export const checkPhone = (identifier: string) => get<boolean>('sign-up/check-exist-by-identifier', { identifier })

export const sendSmsForRegistration = (form: CodeRequest & { mobile: string }) =>
  post('sign-up/register-send-sms-code', { ...form, prefix: '+86' })

export type Registration = {
  nickname?: string
  mobile: string
  smsCode: string
  password: string
  confirm: string
  inviteCode?: string
}
export const register = (form: Registration) =>
  post('sign-up/register-by-sms-code', { ...form, prefix: '+86', channelType: 'MINIAPP' })

// Password

export const sendSmsForPassword = (form: CodeRequest & { mobile: string; mobilePrefix: string | number }) =>
  post('password/send-sms', form)

/** Proves that a number is one's own. */
export const verifyPhone = (form: { mobile: string; smsCode: string; mobilePrefix: string | number; token: string }) =>
  post<PhoneProof>('password/reset-sms-code-verify', form)
export type PhoneProof = { mobile: string; verifyToken: string }

export const resetPassword = ({ mobile, verifyToken }: PhoneProof, form: { password: string; confirm: string }) =>
  post<boolean>('password/reset-by-sms-verify-token', { ...form, receiver: mobile, mobile, verifyToken })

/** An account that came by text message or WeChat has no old password. */
export const updatePasswd = ({ oldPassword = null, newPassword }: { oldPassword?: string | null; newPassword: string }) =>
  put<boolean>('password/change-password', { oldPassword, newPassword })

// Phone number

type NumberCode = { receiver: string; captcha: string; verifyCode: string }

/** The present number goes without its country. */
export const sendSmsForNumber = (form: CodeRequest & { receiver: string; mobilePrefix?: string | number }) =>
  post('mobile/reset/send-sms', { ...form, noticeToken: '', noticeType: 'SMS' })

export const verifyOldPhone = (form: NumberCode) =>
  post<{ passed?: boolean; verifyToken?: string }>('mobile/reset/check-sms-code', {
    ...form,
    noticeType: 'SMS',
    noticeToken: '',
    needVerifyToken: true,
  })

export const resetPhone = (form: NumberCode & { mobilePrefix: string | number; verifyToken: string }) =>
  post<boolean>('mobile/reset', form)

// The account itself

/** Takes what has changed, and leaves the rest. */
export const updateUserInfo = (changes: { nickname?: string; avatar?: string; extra?: object }) => put('user-info', changes)

export const sendSmsForFarewell = (form: CodeRequest & { mobile: string }) =>
  post('destroy-send-sms-code', { ...form, tenantId: 1, prefix: '+86' })

export const destroyAccount = (data: { mobile: string; captcha: string; smsCode: string }) =>
  request(`${USER}user-destroy`, { method: 'PUT', data, ...once })
/** Nothing once there is no such account any more: a mall may also refuse to say. */
export const getOwnAccount = () =>
  request<object>(`${USER}current-user`, { quiet: true, preventToLogin: true }).catch(error => {
    if (!isNo(error)) throw error
  })

export const changeLanguageWithCookie = () => request<unknown>('/api/vantle/change-language')

// Signing in on a computer whose code was scanned. Codes come from strangers: an id must not lead to another path.

export const resolveCode = async (uid: string) =>
  /^\.{0,2}$/.test(uid) ? undefined : request<unknown>(`${USER}qrcode/resolve/${encodeURIComponent(uid)}`, { quiet: true })
export const authorizeComputer = (uid: string) => post('qrcode/authorize', { uid })
export const refuseComputer = (uid: string) => post('qrcode/cancel-authorize', { uid })

const USER = '/api/user/web/'
const get = <T>(path: string, data?: object) => request<T>(USER + path, { data })
const post = <T>(path: string, data?: object) => request<T>(USER + path, { method: 'POST', data })
const put = <T>(path: string, data: object) => request<T>(USER + path, { method: 'PUT', data })
