import type { ReactNode } from 'react'
import { useWindowDimensions } from 'react-native'
import { createContext } from './createContext'
import { ScreenWidth } from './screen'
import { ThemeManager, type Variables } from './style'

/** Sets the kit's language for its children, and the theme for the whole app. */
export function Provider({ locale = 'zh-cn', theme, children }: { locale?: string; theme?: Variables; children?: ReactNode }) {
  ThemeManager.replace(theme)
  const { width } = useWindowDimensions()
  return (
    <ScreenWidth value={width}>
      <LocaleContext value={locale}>{children}</LocaleContext>
    </ScreenWidth>
  )
}

/** The kit's language: "zh-cn", or English for any other value. */
export const LocaleContext = createContext('zh-cn')
