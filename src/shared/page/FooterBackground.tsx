import { useLayoutEffect } from 'react'
import { View } from 'react-native'
import { ignoreStaleTaps } from '@/kit/quickTaps'
import { createStyle } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'

/** Fills the safe area below a white footer, down to the edge of the window. */
export function FooterBackground({ leadsToPayment = false }) {
  const { bottom } = useInsets()
  // The footer may appear under a finger that is still tapping on the previous page.
  // Before a payment the user needs more time to read.
  useLayoutEffect(() => ignoreStaleTaps({ mustRead: leadsToPayment }), [leadsToPayment])
  return <View style={[styles.ground, { bottom: -bottom, height: bottom }]} />
}

const styles = createStyle({ ground: { position: 'absolute', right: 0, left: 0, backgroundColor: '$white' } })
