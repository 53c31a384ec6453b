import { type ReactNode, useEffect, useState } from 'react'
import { createContext } from './createContext'

/** A web app on the home screen extends below the status bar, too. */
export function SafeAreaProvider({ children }: { children: ReactNode }) {
  const [insets, setInsets] = useState(measure)
  useEffect(() => {
    // The keyboard resizes the window as well, without changing the insets.
    const follow = () => setInsets(known => (JSON.stringify(measure()) === JSON.stringify(known) ? known : measure()))
    window.addEventListener('resize', follow)
    return () => window.removeEventListener('resize', follow)
  }, [])
  return <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
}

function measure() {
  const probe = document.createElement('div')
  const sides = ['top', 'right', 'bottom', 'left'].map(side => `env(safe-area-inset-${side})`)
  probe.style.cssText = `position: fixed; visibility: hidden; padding: ${sides.join(' ')}`
  document.body.append(probe)
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = getComputedStyle(probe)
  const insets = {
    top: Number.parseFloat(paddingTop),
    right: Number.parseFloat(paddingRight),
    bottom: Number.parseFloat(paddingBottom),
    left: Number.parseFloat(paddingLeft),
  }
  probe.remove()
  return insets
}

export const SafeAreaInsetsContext = createContext<ReturnType<typeof measure> | null>(null)
export const initialWindowMetrics = null
export { useWindowDimensions as useSafeAreaFrame } from 'react-native'
