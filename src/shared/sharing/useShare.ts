import { useRef } from 'react'
import { ShareHandler } from '@/platform/socialShare'
import { handOver } from './handOver'
import { openShareModal } from './openShareModal'
import type { Shared } from './shared'

/**
 * The one way to pass something on: `const share = useShare()`, then `share({ kind: 'origin', title, … })`. The apps offer a
 * poster and their channels, browsers what they have themselves.
 */
export function useShare() {
  const isOpen = useRef(false)
  return (shared: Shared) => {
    if (shared.kind === 'page' && !ShareHandler) return void handOver(shared)
    if (isOpen.current) return
    isOpen.current = true
    openShareModal(shared, () => {
      isOpen.current = false
    })
  }
}
