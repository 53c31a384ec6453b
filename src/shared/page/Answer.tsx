import type { ReactNode } from 'react'
import emptyPicture from '@/../assets/empty-item.png'
import { useIntl } from '@/core/intl'
import { Button } from '@/kit/Button'
import { Loading } from '@/kit/Loading'
import { Empty } from './Empty'

type Props<Data> = {
  /** What a reading hook gives: `useRecord`, `useServerRender`. */
  of: { data?: Data; loading: boolean; failed: boolean; refresh: () => unknown }
  /** Said where the answer holds nothing. */
  emptyLabel?: string
  children: (data: NonNullable<Data>) => ReactNode
}

/** Draws what a page has asked for. Until then the page waits, and what failed can be asked for again. */
export function Answer<Data>({ of: { data, loading, failed, refresh }, emptyLabel, children }: Props<Data>) {
  const { formatMessage } = useIntl()
  if (Array.isArray(data) ? data.length : data) return children(data as NonNullable<Data>)
  if (loading) return <Loading />
  const retry = () => (
    <Button type="primary" capsule size="large" onPress={() => void refresh()}>
      {formatMessage({ id: 'common.busy.retry', defaultMessage: '重新加载' })}
    </Button>
  )
  return (
    <Empty
      imgOpt={{ img: emptyPicture, width: 160, height: 160 }}
      emptyLabel={failed ? formatMessage({ id: 'common.busy.failed', defaultMessage: '页面加载失败，请稍后重试' }) : emptyLabel}
      render={failed ? retry : undefined}
    />
  )
}
