import type { ReactNode } from 'react'
import { Loading } from '@/kit/Loading'
import { Failed, Notice } from './Notice'

type Props<Data> = {
  /** What a reading hook gives: `useRecord`, `useServerRender`. */
  of: {
    data?: Data
    loading: boolean
    failed: boolean
    /** Why the mall has said no. */
    refusal?: string
    refresh: () => unknown
  }
  /** Said where the answer holds nothing. */
  emptyLabel?: string
  /** The way on from there. */
  emptyAction?: { label: string; press: () => void }
  /** Drawn in place of the ring: the outline of what is to come. */
  skeleton?: ReactNode
  children: (data: NonNullable<Data>) => ReactNode
}

/** Draws what a page has asked for. Until then the page waits, and what failed can be asked for again. */
export function Answer<Data>({ of: answer, emptyLabel, emptyAction, skeleton, children }: Props<Data>) {
  const { data, loading, failed, refusal, refresh } = answer
  if (Array.isArray(data) ? data.length : data) return children(data as NonNullable<Data>)
  if (loading) return skeleton ?? <Loading />
  return failed ? <Failed text={refusal} onRetry={refresh} /> : <Notice text={emptyLabel} action={emptyAction} />
}
