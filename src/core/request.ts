import { parseResponse, serializeBody } from './parseResponse'

/** Options of a single request. The handling that all requests share is installed with `initRequestConfig`. */
export type RequestOptions = {
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE'
  /** The JSON body, or the query parameters of a GET request. */
  data?: unknown
  /** A multipart form, sent instead of `data`. */
  body?: FormData
  headers?: Record<string, string>
  /** `true` shows no toast for an error. An explicit `false` also shows one if the user is not signed in. */
  quiet?: boolean
  /** The error message for a rejection without a reason. */
  refusal?: string
  /** Does not open the sign-in page after a 401. */
  preventToLogin?: boolean
  /** Does not check the `success` flag of the response. */
  ignoreJudgeSuccess?: boolean
  /** Returns the whole response instead of its content. */
  ignoreConvertData?: boolean
  /**
   * For requests that must not be executed twice, such as orders and payments. A response without content counts as an error, and
   * the caller handles an unknown outcome.
   */
  isCommit?: boolean
  /** Completes the request even if the page is closed. Only for small requests. */
  keepalive?: boolean
  /** The path as given by the caller. Set by `request`. */
  url?: string
  /** The session in which the request was sent. Set by `beforeSend`. */
  session?: number
  /** The page that was open when the request was sent. Set by `beforeSend`. */
  page?: string
}

/** The arguments of `request`. */
export type Call = [url: string, options: RequestOptions]

export type RequestConfig = {
  beforeSend: (url: string, options: RequestOptions) => Promise<{ url: string; options: RequestOptions }>
  timeout: number
  onReceive: (body: unknown, response: Response, options: RequestOptions) => void | Promise<void>
  convertData: (body: unknown, response: Response, options: RequestOptions) => unknown
  onError: (error: RequestError, response: Response | undefined, options: RequestOptions) => void
  onUnauthorized: (error: RequestError, response: Response, options: RequestOptions) => unknown
}

export class RequestError extends Error {
  override name = 'RequestError'
  /** HTTP status of the response, if there was one. */
  status?: number
  constructor(
    readonly code: string,
    message: string,
    /**
     * Whether `message` states why the request failed, usually in the backend's words. Other messages only say that there was no
     * usable response.
     */
    readonly hasReason = false,
  ) {
    super(message)
  }
}

/** Whether a request certainly had no effect. With a 5xx status, the backend may have executed it before something failed. */
export const isDefiniteFailure = (error: unknown): error is RequestError =>
  error instanceof RequestError && error.hasReason && !(Number(error.status) >= 500)

/** Sends a request with the installed configuration. The type of the response is not checked. */
export async function request<T>(url: string, given: RequestOptions = {}): Promise<T | undefined> {
  const config = await configured
  let sentOptions: RequestOptions = { ...given, url }
  let response: Response | undefined
  try {
    const sent = await config.beforeSend(url, sentOptions)
    sentOptions = sent.options
    const answer = await send(sent.url, sentOptions, config.timeout)
    response = answer.response
    await config.onReceive(answer.body, response, sentOptions)
    return config.convertData(answer.body, response, sentOptions) as T
  } catch (thrown) {
    const error = toRequestError(thrown)
    error.status = response?.status
    if (response?.status === 401) await config.onUnauthorized(error, response, sentOptions)
    else config.onError(error, response, sentOptions)
    throw error
  }
}

let install: (config: RequestConfig) => void
/** Requests wait until the configuration is installed. */
let configured = new Promise<RequestConfig>(resolve => {
  install = resolve
})

export function initRequestConfig(config: RequestConfig) {
  install(config)
  configured = Promise.resolve(config)
}

/** The human-readable message of a response or an error. */
export function getMessage(source: unknown, fallback: string) {
  const message = typeof source === 'object' && source && 'message' in source ? source.message : undefined
  return typeof message === 'string' && message ? message : fallback
}

/** Responses to requests that were sent before the app was loaded, by their content. */
const prefetched = new Map<string, ReturnType<typeof fetchText>>()

/**
 * Sends a request before the app needs it. The app's first identical request takes over the response, which is also returned
 * here.
 */
export function prefetchResponse(url: string, options: RequestOptions) {
  const { address, ...init } = toFetchOptions(url, options)
  const sent = fetchText(address, init)
  prefetched.set(keyOf(address, init, options), sent)
  const answer = sent.then(({ text }) => text)
  // The request that takes over the response handles its errors.
  answer.catch(() => {})
  return answer
}

async function send(url: string, options: RequestOptions, timeout: number) {
  const { address, ...init } = toFetchOptions(url, options)
  const key = keyOf(address, init, options)
  const load = () => fetchText(address, init, timeout)
  const answer = prefetched.get(key) ?? load()
  prefetched.delete(key)
  const { response, text } = await answer.catch(error => {
    // After the user has returned to the app, iOS may use a connection that was closed meanwhile. It only repeats GET requests.
    if (error.code === 'request.failed' && !options.isCommit && isReading.test(url)) return load()
    throw error
  })
  return { response, body: parseResponse(text) }
}

/** Matches the backend's names for operations that change nothing. */
const isReading =
  /Query|Search|Detail|Pag(e|ing)|Render|Statistic|ForId|_(PC)?(Find|List)|\w\/(detail|exist|find|list|load|mobile-search|pag|query|render)/

/** In milliseconds. */
export const TIMEOUT = 30_000

/** `fetch` with a timeout, also for requests to other sites. */
export async function fetchText(address: string, init: RequestInit, timeout = TIMEOUT) {
  const abort = new AbortController()
  const load = async () => {
    const response = await fetch(address, { ...init, signal: abort.signal })
    return { response, text: await response.text() }
  }
  let timer: ReturnType<typeof setTimeout> | undefined
  const expiry = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      // On iPhones, a response that breaks off after its headers never ends, even if it is aborted.
      reject(new RequestError('request.timeout', '请求超时，请稍后重试'))
      abort.abort()
    }, timeout)
  })
  try {
    return await Promise.race([load(), expiry])
  } catch (error) {
    throw error instanceof RequestError ? error : new RequestError('request.failed', '网络异常，请检查网络后重试')
  } finally {
    clearTimeout(timer)
  }
}

/** Includes the session, because a response belongs to the user who has requested it. */
const keyOf = (address: string, { body }: RequestInit, { session }: RequestOptions) => `${session} ${address} ${body}`

function toFetchOptions(url: string, { method = 'GET', data, body, headers, keepalive }: RequestOptions) {
  const content = method === 'GET' ? undefined : (body ?? (data === undefined ? undefined : serializeBody(data)))
  return {
    address: method === 'GET' ? withQuery(url, data) : url,
    method,
    credentials: 'include' as const,
    headers: {
      Accept: 'application/json',
      ...(body || method === 'GET' ? {} : { 'Content-Type': 'application/json' }),
      ...headers,
    },
    body: content,
    // Browsers limit keepalive requests to 64 kB in total.
    keepalive: keepalive && typeof content === 'string' && content.length < 20_000,
  }
}

function withQuery(url: string, data: unknown) {
  if (!data || typeof data !== 'object') return url
  const query = Object.entries(data)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(
      ([key, value]) =>
        `${encodeURIComponent(key)}=${encodeURIComponent(typeof value === 'object' ? JSON.stringify(value) : String(value))}`,
    )
    .join('&')
  return query ? url + (url.includes('?') ? '&' : '?') + query : url
}

/** Any other exception was thrown while preparing the request. Nothing was sent, so the request had no effect. */
function toRequestError(thrown: unknown) {
  return thrown instanceof RequestError ? thrown : new RequestError('request.failed', getMessage(thrown, '请求响应异常'), true)
}
