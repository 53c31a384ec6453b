import { useEffect } from 'react'
import { Keyboard } from 'react-native'
import { Loading } from '@/kit/Loading'
import { Overlay } from '@/kit/layers/Overlay'
import { useInsets } from '@/kit/useInsets'
import { HEADER_HEIGHT } from './Header'

type Props = {
  visible: boolean
  /** Shows a spinner above the page, if the pressed button has none or is easily overlooked. */
  hasSpinner?: boolean
}

/**
 * Blocks the page while a request is being sent: changes made now would be shown, but not be part of it. The user can still leave,
 * with the header or by swiping from the left edge. Footers and forms do this by themselves.
 */
export function Sending({ visible, hasSpinner }: Props) {
  const { top } = useInsets()
  useEffect(() => {
    if (visible) Keyboard.dismiss()
  }, [visible])
  const offset = { top: top + HEADER_HEIGHT, bottom: 0, left: EDGE, right: 0, width: 'auto', height: 'auto' } as const
  if (hasSpinner) return <Loading toast visible={visible} offset={offset} />
  return <Overlay visible={visible} kind="notice" mask={false} duration={0} offset={offset} />
}

/** iOS only goes back if the swipe begins on the page itself. */
const EDGE = 12
