import { notify } from '@/kit/notify'
import { SessionManage } from './analytics'
import { createBeforeSend } from './createBeforeSend'
import type { EnvConfig } from './environment'
import { NavigationService } from './navigation'
import { contentOf } from './parseResponse'
import { getMessage, isDefiniteFailure, type RequestConfig, RequestError, TIMEOUT } from './request'
import { unauthorized } from './session'

/** The handling that all requests share: their URL and headers, and what happens with the response. */
export const createRequestConfig = (env: Pick<EnvConfig, 'url'>): RequestConfig => ({
  timeout: TIMEOUT,
  beforeSend: (url, options) => createBeforeSend(env)(url, { ...options, page: NavigationService.getCurrentNav()?.key }),
  onReceive(body, response, options) {
    SessionManage.updateSessionId()
    const { refusal, ignoreJudgeSuccess } = options
    if (!response.ok) throw failure(body, (response.status < 500 && refusal) || '请求响应异常', response.status)
    if (body && !ignoreJudgeSuccess && !(isRecord(body) && body.success === true)) throw failure(body, refusal || '响应异常')
  },
  convertData(body, _response, options) {
    const payload = isRecord(body) && !options.ignoreConvertData ? contentOf(body) : body
    if (options.isCommit && !payload) throw failure(undefined, '服务暂无响应，请稍后重试')
    return payload
  },
  onError(error, response, options) {
    if (options.quiet || response?.status === 401 || (options.isCommit && !isDefiniteFailure(error))) return
    if (error.code === 'system.upgrade' && NavigationService.getCurrentNav()?.name !== 'Upgrade') {
      NavigationService.navigate('Upgrade')
    } else {
      notify({ content: error.message, numberOfLines: 6 })
    }
  },
  onUnauthorized: unauthorized,
})

/**
 * Only the backend's own envelope is a rejection. An error page from a gateway does not tell whether the backend has executed the
 * request.
 */
function failure(body: unknown, fallback: string, status?: number) {
  const code = isRecord(body) && typeof body.code === 'string' && body.code ? body.code : 'request.failed'
  return new RequestError(code, getMessage(body, fallback), status === 401 || (isRecord(body) && body.success === false))
}

function isRecord(body: unknown): body is Record<string, unknown> {
  return typeof body === 'object' && body !== null && !Array.isArray(body)
}
