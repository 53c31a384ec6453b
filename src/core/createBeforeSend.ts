import { sessionNumber } from './commonData'
import type { EnvConfig } from './environment'
import { getCurrentLocale } from './locale'
import type { RequestOptions } from './request'

/** Adds the base URL, the session number and the common headers to every request. */
export const createBeforeSend =
  (env: Pick<EnvConfig, 'url'>) =>
  async (url: string, options: RequestOptions): Promise<{ url: string; options: RequestOptions }> => {
    const locale = await getCurrentLocale()
    return {
      url: /^https?:\/\//.test(url) ? url : env.url + url,
      options: {
        ...options,
        session: sessionNumber(),
        headers: { ...options.headers, 'design-site-locale': locale, 'Accept-Language': locale, 'app-endpoint': 'pc-mall' },
      },
    }
  }
