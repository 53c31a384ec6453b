import { useEffect } from 'react'
import { refresh, useCommonData } from '@/core/commonData'
import { currentUser } from '@/core/session'

type Draft = { of?: unknown; entered: object }

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** What has been typed into pages, by the name of the form. */
    drafts: Record<string, Draft | undefined>
  }
}

/**
 * What is typed into a page. A page that has to make way for the sign-in finds it again when the same user is back; else it
 * ends with the page. `of` is what the form belongs to: another order begins with an empty one. Without a name nothing is
 * kept.
 */
export function useDraft<Entered extends object>(name?: string, of?: unknown) {
  const { drafts } = useCommonData()
  const draft = name ? drafts?.[name] : undefined
  const entered: Partial<Entered> = draft && draft.of === of ? draft.entered : {}

  const change = (changes: Partial<Entered>) =>
    name && void refresh('drafts', all => ({ ...all, [name]: { of, entered: { ...entered, ...changes } } }))

  useEffect(
    () => () => {
      if (name && currentUser()) void refresh('drafts', all => ({ ...all, [name]: undefined }))
    },
    [name],
  )
  return [entered, change] as const
}
