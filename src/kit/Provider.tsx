import type { ReactNode } from 'react'
import { LocaleContext, packFor } from './kitLocale'
import { ThemeManager, type Variables } from './style'

/** The kit's language and look for everything below. The look is one for the whole app: it also reaches what stands beside. */
export function Provider({ locale, theme, children }: { locale?: string; theme?: Variables; children?: ReactNode }) {
  ThemeManager.replace(theme)
  return <LocaleContext value={packFor(locale)}>{children}</LocaleContext>
}
