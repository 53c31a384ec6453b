import { NavigationRouteContext } from '@react-navigation/native'
import { useContext, useEffect, useRef, useState } from 'react'
import { refresh, useCommonData } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { currentUser } from '@/core/session'
import { holdDocument } from '@/platform/renewDocument'

type Draft = { of?: unknown; entered: object; toJSON?: () => undefined }

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** What has been typed into pages, by what these were opened with. */
    drafts: Record<string, Draft | undefined>
  }
}

/**
 * What is typed into a page. A page that has to make way for the sign-in finds it again when the same user is back; else it
 * ends with the page. `of` is what the form belongs to beside the page's parameters: another order begins with an empty one.
 * It stays in memory, for it may hold a bank account; only one that `isCarried` also outlives the document.
 */
export function useDraft<Entered extends object>(of?: unknown, { isCarried = false } = {}) {
  const { name, params } = useContext(NavigationRouteContext) ?? NavigationService.getCurrentNav() ?? {}
  // The same page may lie open below this one.
  const [page] = useState(() => {
    // In a new document they are text.
    let key = `${name} ${JSON.stringify(params, (_, value) => (typeof value === 'number' ? String(value) : value))}`
    while (open.has(key)) key += '+'
    return key
  })
  const { drafts } = useCommonData()
  const draft = drafts?.[page]
  // What is already there was typed before the session ended: it waits for its user.
  const [isGuests] = useState(() => currentUser() === null && !draft)
  const read = (kept?: Draft): Partial<Entered> => (kept && kept.of === of ? kept.entered : {})

  const isClosed = useRef(false)
  /** A function is given what has been typed up to then. */
  const change = (changes: Partial<Entered> | ((entered: Partial<Entered>) => Partial<Entered>)) => {
    // What a page learns when it has gone is not for the next one.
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
  useEffect(() => (isLost ? holdDocument() : undefined), [isLost])
  return [read(draft), change] as const
}

/** Pages with forms, by what they were opened with. */
const open = new Set<string>()
