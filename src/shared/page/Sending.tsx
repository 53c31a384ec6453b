import { useEffect } from 'react'
import { Keyboard } from 'react-native'
import { Overlay } from '@/kit/layers/Overlay'
import { useInsets } from '@/kit/useInsets'
import { HEADER_HEIGHT } from './Header'

/**
 * Blocks the page while a request is being sent: changes made now would be shown, but not be part of it. The header stays usable, so
 * that the user can leave. Footers and forms do this by themselves. It is invisible, because the pressed button shows the progress.
 * Where no button does, `Loading` with `toast` blocks the page, too.
 */
export function Sending({ visible }: { visible: boolean }) {
  const { top } = useInsets()
  useEffect(() => {
    if (visible) Keyboard.dismiss()
  }, [visible])
  return <Overlay visible={visible} kind="notice" mask={false} duration={0} offset={{ top: top + HEADER_HEIGHT }} />
}
