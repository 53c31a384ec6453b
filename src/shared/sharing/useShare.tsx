import { useRef } from 'react'
import { Modal } from '@/kit/Modal'
import { createStyle } from '@/kit/style'
import { isNative } from '@/platform/flags'
import { ShareHandler } from '@/platform/socialShare'
import { handOver } from './handOver'
import { ShareModal } from './ShareModal'
import type { Shared } from './shared'

/**
 * The one way to pass something on: `const share = useShare()`, then `share({ kind: 'origin', title, … })`. The apps offer a
 * poster and their channels, browsers what they have themselves.
 */
export function useShare() {
  const isOpen = useRef(false)
  return (shared: Shared) => {
    if (!isNative || (shared.kind === 'page' && !ShareHandler)) return void handOver(shared)
    if (isOpen.current) return
    isOpen.current = true
    openShareModal(shared, () => {
      isOpen.current = false
    })
  }
}

/** What the apps show; `onGone` runs however it was closed. */
export const openShareModal = (shared: Shared, onGone = () => {}) =>
  Modal.open({
    label: '分享',
    maskClosable: true,
    maskStyle: styles.place,
    openStyle: styles.sheet,
    render: close => <ShareModal shared={shared} close={close} onGone={onGone} />,
  })

const styles = createStyle({
  place: { justifyContent: 'flex-end' },
  sheet: { alignSelf: 'stretch', paddingHorizontal: 12 },
})
