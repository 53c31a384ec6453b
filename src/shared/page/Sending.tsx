import { useEffect } from 'react'
import { Keyboard } from 'react-native'
import { Overlay } from '@/kit/layers/Overlay'
import { PageSpinner, usePageBody } from './PageSpinner'

type Props = {
  visible: boolean
  /** Shows a spinner above the page, if the pressed button has none or is easily overlooked. */
  hasSpinner?: boolean
}

/**
 * Blocks the page while a request is being sent: changes made now would be shown, but not be part of it. The user can still leave,
 * as with `PageSpinner`. Footers and forms do this by themselves.
 */
export function Sending({ visible, hasSpinner }: Props) {
  const offset = usePageBody()
  useEffect(() => {
    if (visible) Keyboard.dismiss()
  }, [visible])
  if (hasSpinner) return <PageSpinner visible={visible} />
  return <Overlay visible={visible} kind="notice" mask={false} duration={0} offset={offset} />
}
