import { NavigationRouteContext } from '@react-navigation/native'
import { useContext, useEffect, useRef, useState } from 'react'
import { refresh, useCommonData } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { currentUser } from '@/core/session'
import { preventReload } from '@/platform/reloadPage'

type Draft = { of?: unknown; entered: object; toJSON?: () => undefined }

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** Form input by page. */
    drafts: Record<string, Draft | undefined>
  }
}

/**
 * The input of a page's form. If the user is sent to the sign-in, the page restores it when the same user returns; otherwise
 * it is dropped with the page. `of` identifies the form's subject besides the page's parameters: another subject starts with
 * an empty form. Drafts stay in memory, because they may contain bank accounts. Only those with `isCarried` survive a reload.
 */
export function useDraft<Entered extends object>(of?: unknown, { isCarried = false } = {}) {
  const { name, params } = useContext(NavigationRouteContext) ?? NavigationService.getCurrentNav() ?? {}
  // The same page may be open more than once.
  const [page] = useState(() => {
    // After a reload, numbers in the parameters are strings.
    let key = `${name} ${JSON.stringify(params, (_, value) => (typeof value === 'number' ? String(value) : value))}`
    while (open.has(key)) key += '+'
    return key
  })
  const { drafts } = useCommonData()
  const draft = drafts?.[page]
  // An existing draft belongs to the user whose session has ended.
  const [isGuests] = useState(() => currentUser() === null && !draft)
  const read = (kept?: Draft): Partial<Entered> => (kept && kept.of === of ? kept.entered : {})

  const isClosed = useRef(false)
  /** Accepts changes, or a function of the current input. */
  const change = (changes: Partial<Entered> | ((entered: Partial<Entered>) => Partial<Entered>)) => {
    // Ignore callbacks that arrive after the page has closed.
    if (isClosed.current) return
    void refresh('drafts', all => {
      const before = read(all?.[page])
      const entered = { ...before, ...(typeof changes === 'function' ? changes(before) : changes) }
      return { ...all, [page]: { of, entered, toJSON: isCarried ? undefined : () => undefined } }
    })
  }

  useEffect(() => {
    open.add(page)
    isClosed.current = false
    return () => {
      isClosed.current = true
      open.delete(page)
      if (isGuests || currentUser()) void refresh('drafts', all => ({ ...all, [page]: undefined }))
    }
  }, [isGuests, page])
  const isLost = !isCarried && Object.keys(read(draft)).length > 0
  useEffect(() => (isLost ? preventReload() : undefined), [isLost])
  return [read(draft), change] as const
}

/** Keys of the open pages with forms. */
const open = new Set<string>()
