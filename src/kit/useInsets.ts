import { useContext } from 'react'
import { type EdgeInsets, initialWindowMetrics, SafeAreaInsetsContext } from './safeArea'

/** The safe area insets. They are available in overlays, too. */
export function useInsets(): EdgeInsets {
  return useContext(SafeAreaInsetsContext) ?? initialWindowMetrics?.insets ?? { top: 0, right: 0, bottom: 0, left: 0 }
}
