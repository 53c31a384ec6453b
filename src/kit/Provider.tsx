import type { ReactNode } from 'react'
import { createContext } from './createContext'
import { ThemeManager, type Variables } from './style'

/** The kit's language and look for everything below. The look is one for the whole app: it also reaches what stands beside. */
export function Provider({ locale = 'zh-cn', theme, children }: { locale?: string; theme?: Variables; children?: ReactNode }) {
  ThemeManager.replace(theme)
  return <LocaleContext value={locale}>{children}</LocaleContext>
}

/** Whose words the kit uses: "zh-cn", or any other for English. */
export const LocaleContext = createContext('zh-cn')
