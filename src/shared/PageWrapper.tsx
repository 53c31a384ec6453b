import { type ReactNode, useEffect, useRef } from 'react'
import type { StyleProp, View, ViewStyle } from 'react-native'
import { SessionManage } from '@/core/analytics'
import { Header, type HeaderProps } from './Header'
import { SafeAreaView, type SafeAreaViewProps } from './SafeAreaView'
import { useOnFocus } from './useOnFocus'
import { usePageKeys } from './usePageKeys'
import { usePageViewTracking } from './usePageViewTracking'

export type PageWrapperProps = HeaderProps & {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** Which edges keep clear of the phone's own bars; the bottom does unless told otherwise. */
  forceInset?: SafeAreaViewProps['forceInset']
  safeAreaViewProps?: SafeAreaViewProps
  /** The page's name in the analytics, where it differs from its title. */
  trackTitle?: string
}

/** The frame of every page: safe area, header when there is something to show in it, page views. */
export function PageWrapper({ children, style, forceInset, safeAreaViewProps, trackTitle, ...header }: PageWrapperProps) {
  useEffect(() => () => SessionManage.clearElement(), [])
  useOnFocus(() => SessionManage.updateSceneId())
  usePageViewTracking(trackTitle || (typeof header.title === 'string' ? header.title : ''))

  const page = useRef<View>(null)
  usePageKeys(page)

  const hasHeader = header.title || header.leftContent || header.rightContent
  return (
    <SafeAreaView ref={page} forceInset={forceInset} style={style} {...safeAreaViewProps}>
      {!!hasHeader && <Header {...header} />}
      {children}
    </SafeAreaView>
  )
}
