import { useRef } from 'react'
import { ShareHandler } from '@/platform/socialShare'
import { openShareModal } from './openShareModal'
import { openSystemShare } from './openSystemShare'
import type { Shared } from './shared'

/**
 * Shares something: `const share = useShare()`, then `share({ kind: 'origin', title, … })`. The apps offer a poster and
 * several channels, browsers their own share sheet.
 */
export function useShare() {
  const isOpen = useRef(false)
  return (shared: Shared) => {
    if (shared.kind === 'page' && !ShareHandler) return void openSystemShare(shared)
    if (isOpen.current) return
    isOpen.current = true
    openShareModal(shared, () => {
      isOpen.current = false
    })
  }
}
