import { useLayoutEffect } from 'react'
import { View } from 'react-native'
import { ignoreStaleTaps } from '@/kit/quickTaps'
import { createStyle } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'

/**
 * Fills the safe area below a white footer, down to the edge of the window.
 * `mustRead`: a tap on the footer may send something, so the user needs time to read the page.
 */
export function FooterBackground({ mustRead = false }) {
  const { bottom } = useInsets()
  // The footer may appear under a finger that is still tapping on the previous page.
  useLayoutEffect(() => ignoreStaleTaps({ mustRead }), [mustRead])
  return <View style={[styles.ground, { bottom: -bottom, height: bottom }]} />
}

const styles = createStyle({ ground: { position: 'absolute', right: 0, left: 0, backgroundColor: '$white' } })
