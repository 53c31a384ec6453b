import type { ReactNode } from 'react'
import { useWindowDimensions } from 'react-native'
import { createContext } from './createContext'
import { ScreenWidth } from './screen'
import { ThemeManager, type Variables } from './style'

/** The kit's language and look for everything below. The look is one for the whole app: it also reaches what stands beside. */
export function Provider({ locale = 'zh-cn', theme, children }: { locale?: string; theme?: Variables; children?: ReactNode }) {
  ThemeManager.replace(theme)
  const { width } = useWindowDimensions()
  return (
    <ScreenWidth value={width}>
      <LocaleContext value={locale}>{children}</LocaleContext>
    </ScreenWidth>
  )
}

/** Whose words the kit uses: "zh-cn", or any other for English. */
export const LocaleContext = createContext('zh-cn')
