import { request } from '@/core/request'

/** A picture of characters to be typed, and what the backend knows it by. */
export type CaptchaImage = { imageUrl: string; token: string }

export const getImageCaptcha = () => request<CaptchaImage>('/api/user/web/get-captcha', { data: { t: Date.now() } })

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
