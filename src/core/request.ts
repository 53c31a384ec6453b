import { readAnswer, writeBody } from './readAnswer'

/** What a caller may say about one request. The policy behind it is installed with `initRequestConfig`. */
export type RequestOptions = {
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE'
  /** The JSON body; for GET the query parameters. */
  data?: unknown
  /** A multipart form, sent in place of `data`. */
  body?: FormData
  headers?: Record<string, string>
  /** True: no toast for a failure. False (not merely absent): a toast for a missing sign-in as well. */
  quiet?: boolean
  /** What a refusal is taken to mean where the mall does not say why. */
  refusal?: string
  /** A 401 does not open the sign-in page. */
  preventToLogin?: boolean
  /** The answer's `success` flag is not examined. */
  ignoreJudgeSuccess?: boolean
  /** The answer is returned whole, not unwrapped. */
  ignoreConvertData?: boolean
  /**
   * For what must not happen twice (an order, a payment): an answer without content counts as none, and what to say of an
   * unknown outcome is left to the caller.
   */
  isCommit?: boolean
  /** Reaches the mall although the page that has sent it is closed meanwhile. Only for short ones. */
  keepalive?: boolean
  /** The path as the caller gave it; filled in by the client. */
  url?: string
  /** In which the request left; filled in by the policy. */
  session?: number
}

/** What `request` takes. */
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
  /** Of the answer; missing when none came. */
  status?: number
  constructor(
    readonly code: string,
    message: string,
    /** Nothing has come of the request, as a rule because the mall has said no. Otherwise nobody knows. */
    readonly isRefusal = false,
  ) {
    super(message)
  }
}

/** Whether nothing has come of a request, for certain. With a status of 5xx the mall may have done it before something failed. */
export const isNo = (error: unknown): error is RequestError =>
  error instanceof RequestError && error.isRefusal && !(Number(error.status) >= 500)

/** Sends one request under the installed policy. The type of the answer is the caller's word for what the backend sends. */
export async function request<T>(url: string, given: RequestOptions = {}): Promise<T | undefined> {
  const config = await configured
  let asked: RequestOptions = { ...given, url }
  let response: Response | undefined
  try {
    const sent = await config.beforeSend(url, asked)
    asked = sent.options
    const answer = await send(sent.url, asked, config.timeout)
    response = answer.response
    await config.onReceive(answer.body, response, asked)
    return config.convertData(answer.body, response, asked) as T
  } catch (thrown) {
    const error = toRequestError(thrown)
    error.status = response?.status
    if (response?.status === 401) await config.onUnauthorized(error, response, asked)
    else config.onError(error, response, asked)
    throw error
  }
}

let install: (config: RequestConfig) => void
/** Requests made before the policy is known wait for it. */
let configured = new Promise<RequestConfig>(resolve => {
  install = resolve
})

export function initRequestConfig(config: RequestConfig) {
  install(config)
  configured = Promise.resolve(config)
}

/** The words for a person in an answer or an error. */
export function getMessage(source: unknown, fallback: string) {
  const message = typeof source === 'object' && source && 'message' in source ? source.message : undefined
  return typeof message === 'string' && message ? message : fallback
}

type Sent = { answer: Promise<{ response: Response; text: string }>; abort: AbortController }

/** Requests that left before the client was there, by what they ask. */
const ahead = new Map<string, Sent>()

/** Sends what the client will ask for: its first request of the kind takes the answer, which is also given here. */
export function sendAhead(url: string, options: RequestOptions) {
  const asked = write(url, options)
  const sent = fetchNow(asked)
  ahead.set(keyOf(asked, options), sent)
  const answer = sent.answer.then(({ text }) => text)
  // Whoever takes it hears of a failure.
  answer.catch(() => {})
  return answer
}

async function send(url: string, options: RequestOptions, timeout: number) {
  const asked = write(url, options)
  const key = keyOf(asked, options)
  const { answer, abort } = ahead.get(key) ?? fetchNow(asked)
  ahead.delete(key)
  const timer = setTimeout(() => abort.abort(), timeout)
  try {
    const { response, text } = await answer
    return { response, body: readAnswer(text) }
  } catch {
    if (abort.signal.aborted) throw new RequestError('request.timeout', '请求超时，请稍后重试')
    throw new RequestError('request.failed', '网络异常，请检查网络后重试')
  } finally {
    clearTimeout(timer)
  }
}

function fetchNow({ address, ...init }: ReturnType<typeof write>): Sent {
  const abort = new AbortController()
  const read = async (response: Response) => ({ response, text: await response.text() })
  return { answer: fetch(address, { ...init, signal: abort.signal }).then(read), abort }
}

/** An answer is for who was served when it was asked for. */
const keyOf = ({ address, body }: ReturnType<typeof write>, { session }: RequestOptions) => `${session} ${address} ${body}`

function write(url: string, { method = 'GET', data, body, headers, keepalive }: RequestOptions) {
  const content = method === 'GET' ? undefined : (body ?? (data === undefined ? undefined : writeBody(data)))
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
    // Browsers refuse it for more than 64 kB in all.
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

/** What is thrown besides comes from making the request ready: nothing has been sent, so nothing can have come of it. */
function toRequestError(thrown: unknown) {
  return thrown instanceof RequestError ? thrown : new RequestError('request.failed', getMessage(thrown, '请求响应异常'), true)
}
