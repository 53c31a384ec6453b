import type { ReactNode } from 'react'
import { Loading } from '@/kit/Loading'
import { Failed, Notice } from './Notice'

type Props<Data> = {
  /** The result of a reading hook: `useRecord` or `useServerRender`. */
  of: {
    data?: Data
    loading: boolean
    failed: boolean
    /** The backend's error message. */
    refusal?: string
    refresh: () => unknown
  }
  /** Shown if there is no data. */
  emptyLabel?: string
  /** A button below `emptyLabel`. */
  emptyAction?: { label: string; press: () => void }
  /** A placeholder shown while loading, instead of a spinner. */
  skeleton?: ReactNode
  children: (data: NonNullable<Data>) => ReactNode
}

/** Renders the data of a page, or its loading, failed or empty state. Failed requests can be retried. */
export function Answer<Data>({ of: answer, emptyLabel, emptyAction, skeleton, children }: Props<Data>) {
  const { data, loading, failed, refusal, refresh } = answer
  if (Array.isArray(data) ? data.length : data) return children(data as NonNullable<Data>)
  if (loading) return skeleton ?? <Loading />
  return failed ? <Failed text={refusal} onRetry={refresh} /> : <Notice text={emptyLabel} action={emptyAction} />
}
