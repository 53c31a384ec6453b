import { useContext } from 'react'
import { type EdgeInsets, initialWindowMetrics, SafeAreaInsetsContext } from './safeArea'

/** What the phone's status bar, notch and home line cover of each edge, also for what floats above the pages. */
export function useInsets(): EdgeInsets {
  return useContext(SafeAreaInsetsContext) ?? initialWindowMetrics?.insets ?? { top: 0, right: 0, bottom: 0, left: 0 }
}
