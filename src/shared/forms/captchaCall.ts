import type { Call } from '@/core/request'

/** Distinguishes the next captcha from the previous one in the browser's cache. */
let t = Date.now()

/** The request for the next image captcha. In browsers, the sign-in page's first one is sent before its code has loaded. */
export const captchaCall = (): Call => ['/api/user/web/get-captcha', { data: { t } }]

export function takeCaptchaCall() {
  const call = captchaCall()
  t = Math.max(Date.now(), t + 1)
  return call
}
