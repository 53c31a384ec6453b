import { type ReactNode, useEffect, useRef } from 'react'
import type { StyleProp, View, ViewStyle } from 'react-native'
import { SessionManage } from '@/core/analytics'
import { KeyboardSpace } from '@/kit/KeyboardSpace'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { SafeAreaView, type SafeAreaViewProps } from './SafeAreaView'
import { usePageKeys } from './usePageKeys'
import { usePageViewTracking } from './usePageViewTracking'

export type PageFrameProps = {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** Which edges keep clear of the phone's own bars; the bottom does unless told otherwise. */
  forceInset?: SafeAreaViewProps['forceInset']
  safeAreaViewProps?: SafeAreaViewProps
  /** The page's name in the analytics. */
  trackTitle?: string
}

/** What every page stands in, without a header: safe area, page views, keys that scroll. */
export function PageFrame({ children, style, forceInset, safeAreaViewProps, trackTitle }: PageFrameProps) {
  useEffect(() => () => SessionManage.clearElement(), [])
  useOnFocus(() => SessionManage.updateSceneId())
  usePageViewTracking(trackTitle)

  const page = useRef<View>(null)
  usePageKeys(page)

  return (
    <KeyboardSpace>
      <SafeAreaView ref={page} role="main" forceInset={forceInset} style={style} {...safeAreaViewProps}>
        {children}
      </SafeAreaView>
    </KeyboardSpace>
  )
}
