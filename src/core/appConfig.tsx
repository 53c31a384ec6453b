import { type ReactNode, useContext, useEffect, useState } from 'react'
import { createContext } from '@/kit/createContext'
import { afterPaint } from '@/platform/afterPaint'
import { request } from './request'

/** Configuration that the server provides for the app. */
export type AppConfig = {
  /** Article id of the registration agreement on the sign-up page. */
  registrationId?: number
  /** Article id of the distributor level rules. */
  distributionLevelRuleArticle?: number
  /** Article id of the rules of the member levels. */
  memberLevelRuleArticle?: number
  /** Article id of the rules of the points. */
  pointsRuleArticle?: number
}

const AppConfigContext = createContext<AppConfig>({})

export const useAppConfig = () => useContext(AppConfigContext)

/** Fetches the configuration once, in the background. It stays empty if the request fails. */
export function AppConfigProvider({ children }: { children?: ReactNode }) {
  const [config, setConfig] = useState<AppConfig>({})
  useEffect(() => {
    const ask = () =>
      request<AppConfig | undefined>('/api/vantle/app/config', { quiet: true }).then(
        answer => setConfig(answer ?? {}),
        () => {},
      )
    return afterPaint(ask)
  }, [])
  return <AppConfigContext value={config}>{children}</AppConfigContext>
}
