import { type ReactNode, useContext } from 'react'
import { createContext } from '@/kit/createContext'
import { developmentOrigin } from '@/platform/developmentOrigin'
import { isNative } from '@/platform/flags'
import { storage } from '@/platform/storage'
import { formatUrl } from './formatUrl'

export type EnvConfig = {
  id: string
  /** Base URL of the backend, without a trailing slash. */
  url: string
  /** Host name of `url`. Links to this host are internal. */
  host: string
  /** Prefixes of deep links. */
  prefixes: string[]
  /** Host name of the site whose page designs the storefront shows. */
  b2bDesignHost: string
  /** Whether analytics events are sent. */
  enableTrack: boolean
  presellArticleId: number
  straightDownArticleId: number
  secKillArticleId: number
  groupPurchasingArticleId: number
  registrationId?: number
  privacyId?: number
  destroyAccountId?: number
}

// Deployment settings, inlined at build time.
const testOrigin = process.env.EXPO_PUBLIC_TEST_ORIGIN || developmentOrigin
const stagingOrigin = process.env.EXPO_PUBLIC_STAGING_ORIGIN || developmentOrigin
const productionOrigin = process.env.EXPO_PUBLIC_PRODUCTION_ORIGIN || developmentOrigin
const testDesignHost = (isNative && process.env.EXPO_PUBLIC_TEST_DESIGN_HOST) || formatUrl(testOrigin).hostname
const stagingDesignHost = process.env.EXPO_PUBLIC_STAGING_DESIGN_HOST || formatUrl(stagingOrigin).hostname

/** The company that runs the mall. */
export const company = {
  serviceMail: process.env.EXPO_PUBLIC_SERVICE_MAIL || 'service@example.com',
  /** The copyright notice on the About page. */
  rights: process.env.EXPO_PUBLIC_RIGHTS || '版权所有，侵权必究',
}

const testArticles = { registrationId: 22002, privacyId: 22003, destroyAccountId: 22001 }

export const environments = {
  dev: environment('dev', testOrigin, testDesignHost, false),
  test: environment('test', testOrigin, testDesignHost, true, testArticles),
  staging: environment('staging', stagingOrigin, stagingDesignHost, false),
  prod: environment('prod', productionOrigin, formatUrl(productionOrigin).hostname, true, {
    registrationId: 2001,
    privacyId: 4002,
    destroyAccountId: 6001,
  }),
}

function environment(
  id: string,
  url: string,
  b2bDesignHost: string,
  enableTrack: boolean,
  articles?: Partial<EnvConfig>,
): EnvConfig {
  return {
    id,
    url,
    host: formatUrl(url).hostname,
    // iOS may pass on links with "http:".
    prefixes: [url, url.replace('https:', 'http:'), 'vorq://'],
    b2bDesignHost,
    enableTrack,
    presellArticleId: 30003,
    straightDownArticleId: 30003,
    secKillArticleId: 30003,
    groupPurchasingArticleId: 30003,
    ...articles,
  }
}

let chosen: Promise<EnvConfig> | undefined

/** The environment of this run: production, unless a tester has stored the id of another one as "environment". */
export function getEnvAsync() {
  chosen ??= storage
    .get('environment')
    .catch(() => null)
    .then(id => Object.values(environments).find(candidate => candidate.id === id) ?? environments.prod)
  return chosen
}

const EnvContext = createContext<EnvConfig>(environments.prod)

export const useEnv = () => useContext(EnvContext)

export async function envPlugin() {
  const env = await getEnvAsync()
  return { component: ({ children }: { children?: ReactNode }) => <EnvContext value={env}>{children}</EnvContext> }
}
