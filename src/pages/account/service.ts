import { refetch, refresh, type User } from '@/core/commonData'
import { commitOptions } from '@/core/operations'
import { isDefiniteFailure, request } from '@/core/request'
import type { Credentials } from '@/platform/socialLogin'

// Sign-in. The session lives in the request client's cookies, so there is nothing to store.

/** Required for every code by text message. */
type CodeRequest = { captcha: string; token: string }

export const sendSmsForQuickLogin = (form: CodeRequest & { mobile: string; prefix: number }) =>
  post('login/login-send-sms-code', form)

export const loginBySms = (form: { mobile: string; captcha: string; smsCode: string; prefix: number }) =>
  post('login/login-by-sms-code', { ...form, isApp: true })

/** Whether the next sign-in with a password needs a captcha. */
export const captchaChallenge = (identify: string) => get<boolean>('login/login-captcha-challenge', { identify })

/** Some backends answer a wrong password like a missing session, whose message is suppressed by default. */
export const login = (form: { identify: string; password: string; captcha?: string; token: string }, refusal?: string) =>
  request<unknown>(`${USER}login/buyer/identify`, { method: 'POST', data: { ...form, isApp: true }, quiet: false, refusal })

export const logout = () => post('login/logout')

// Sign-in with a social account or the phone's own number. Quiet, since a missing phone number is not shown as an error.

export const qqThirdLogin = ({ accessToken, openId }: Credentials) => signInBy('qq', { accessToken, openId })
export const wechatThirdLogin = ({ code }: Credentials) => signInBy('we-chat', { code, appName: 'dovrel' })
export const weiboThirdLogin = ({ accessToken }: Credentials) => signInBy('weibo-app', { accessToken })
export const appleThirdLogin = ({ code, accessToken, openId }: Credentials) =>
  signInBy('apple', { authorizationCode: code, identityToken: accessToken, appleUserId: openId })

const signInBy = (channel: string, data: object) =>
  request<unknown>(`${USER}third-part/app/${channel}/login`, { method: 'POST', data: { ...data, isApp: true }, quiet: true })

export const localPhoneNumberLogin = (token: string) => post('login/login-by-local-number', { token })

/** Sign-in inside WeChat's browser, with the parameters that it has added to the URL. */
export const webWechatLogin = (data: { code: string; state: string }) =>
  request<unknown>(`${USER}third-part/auth/wechat_mp`, { data: { ...data, isApp: true }, quiet: true })

/** The backend knows the social account, but has no phone number for it. */
export const NEEDS_PHONE = 'uc.account.need.bind.mobile'

export const sendSmsForBinding = (form: CodeRequest & { mobile: string; prefix: string | number }) =>
  post('third-part/bind/mobile-send-sms-code', form)

/** The backend remembers which social account has just tried to sign in. */
export const bindPhone = (form: { mobile: string; smsCode: string }) =>
  post('third-part/bind/mobile-by-sms-code', { ...form, isApp: true, thirdAccountParam: {} })

/** Social accounts bound to the user, by the backend's codes. */
export const getBindType = async () => (await get<string[]>('third-part/list-bound')) ?? []
export const bindWechat = ({ code }: Credentials) => post('third-part/app/we-chat/login', { code, bind: true })
export const unbindSocialAccount = (thirdAccountType: string) => post('third-part/unbind', { thirdAccountType })

// Registration

/** Whether an account with this number exists. */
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

/** Verifies that the user owns a phone number. */
export const verifyPhone = (form: { mobile: string; smsCode: string; mobilePrefix: string | number; token: string }) =>
  post<PhoneProof>('password/reset-sms-code-verify', form)
export type PhoneProof = { mobile: string; verifyToken: string }

export const resetPassword = ({ mobile, verifyToken }: PhoneProof, form: { password: string; confirm: string }) =>
  post<boolean>('password/reset-by-sms-verify-token', { ...form, receiver: mobile, mobile, verifyToken })

/** Accounts created by text message or WeChat have no old password. */
export const updatePasswd = ({ oldPassword = null, newPassword }: { oldPassword?: string | null; newPassword: string }) =>
  put<boolean>('password/change-password', { oldPassword, newPassword })

// Phone number

type NumberCode = { receiver: string; captcha: string; verifyCode: string }

/** The current number is sent without its country code. */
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

// Account

/** Updates only the given fields. */
export const updateUserInfo = (changes: { nickname?: string; avatar?: string; extra?: object }) => put('user-info', changes)

/** Shows saved changes on all pages. Refetches the user, too, because a pending response may lack them. */
export async function showUserChanges(changes: Partial<User>) {
  await refresh('user', user => ({ ...user, ...changes }))
  void refetch(['user'])
}

export const sendSmsForDeletion = (form: CodeRequest & { mobile: string }) =>
  post('destroy-send-sms-code', { ...form, tenantId: 1, prefix: '+86' })

export const destroyAccount = (data: { mobile: string; captcha: string; smsCode: string }) =>
  request(`${USER}user-destroy`, { method: 'PUT', data, ...commitOptions })
/** Resolves to undefined if the account no longer exists, which some backends report as a rejection. */
export const getOwnAccount = () =>
  request<object>(`${USER}current-user`, { quiet: true, preventToLogin: true }).catch(error => {
    if (!isDefiniteFailure(error)) throw error
  })

export const changeLanguageWithCookie = () => request<unknown>('/api/vantle/change-language')

// Sign-in on a computer by scanning its code. Codes are untrusted: an id must not change the path of the request.

export const resolveCode = async (uid: string) =>
  /^\.{0,2}$/.test(uid) ? undefined : request<unknown>(`${USER}qrcode/resolve/${encodeURIComponent(uid)}`, { quiet: true })
export const authorizeComputer = (uid: string) => post('qrcode/authorize', { uid })
export const refuseComputer = (uid: string) => post('qrcode/cancel-authorize', { uid })

const USER = '/api/user/web/'
const get = <T>(path: string, data?: object) => request<T>(USER + path, { data })
const post = <T>(path: string, data?: object) => request<T>(USER + path, { method: 'POST', data })
const put = <T>(path: string, data: object) => request<T>(USER + path, { method: 'PUT', data })
