import { request } from '@/core/request'

// Signing in. The session lives in the request client's cookies: no answer holds anything to keep.

type CodeRequest = { mobile: string; captcha: string; token: string; prefix: number }

export const sendSmsForQuickLogin = (form: CodeRequest) => post('login/login-send-sms-code', form)

export const loginBySms = (form: { mobile: string; captcha: string; smsCode: string; prefix: number }) =>
  post('login/login-by-sms-code', { ...form, isApp: true })

/** Whether the next password of this account must come with a captcha. */
export const captchaChallenge = (identify: string) =>
  request<boolean>('/api/user/web/login/login-captcha-challenge', { data: { identify } })

export const login = (form: { identify: string; password: string; captcha?: string; token: string }) =>
  post('login/buyer/identify', { ...form, isApp: true })

const post = (path: string, data: object) => request<unknown>(`/api/user/web/${path}`, { method: 'POST', data })
