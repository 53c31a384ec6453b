import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { isOutOfDate, queryClient, refusalOf, wasForgotten } from './queryClient'
import { useOnFocus } from './useOnFocus'
import { useOnReturn } from './useOnReturn'

type Options<Args, Answer> = {
  /** Where nothing is an answer, the service says so: `?? []`. An answer without any content counts as a failure. */
  getData: (args: Args) => Promise<Answer>
  /** Load on every focus of the page instead of once. */
  isOnShow?: boolean
  /** False while what the request needs is not known yet. */
  enabled?: boolean
  /** Handed to `getData`; another value loads another record. */
  args?: Args
  /** What is known of the record before it is read, from a list say: shown until then. */
  first?: Answer
  /** The former record stays in view until the next one is there. Not for what would mislead under another name. */
  keepsFormer?: boolean
  /** The same for everybody: it stays when another user comes. */
  isPublic?: boolean
}

/** Reads one record: `const bill = useRecord({ getData: getBill, args: id })`, then `<Answer of={bill}>`. */
export function useRecord<Answer, Args = void>(options: Options<Args, Answer>) {
  const { getData, args, isOnShow = false, enabled = true, first, keepsFormer = false, isPublic = false } = options
  const [own] = useState(() => {
    const key = nextRecord()
    if (first !== undefined) queryClient.setQueryData(['record', key, args], { answer: first })
    return key
  })
  const query = useQuery(
    {
      queryKey: ['record', own, args],
      queryFn: async () => {
        const answer = await getData(args as Args)
        if (answer === undefined) throw new Error('The answer has no content')
        return { answer }
      },
      placeholderData: keepsFormer ? keepPreviousData : undefined,
      enabled,
      meta: { isPublic },
    },
    queryClient,
  )
  const { refetch } = query
  const isForgotten = enabled && wasForgotten(query)
  useOnFocus(() => {
    // What had failed stands there as empty, and may have no button of its own.
    if (isForgotten || (enabled && (isOnShow || query.isError))) void refetch({ cancelRefetch: false })
  }, isForgotten)
  useOnReturn(() => {
    if (enabled && (isOnShow || query.isError) && isOutOfDate(query)) void refetch({ cancelRefetch: false })
  })

  return {
    data: query.data?.answer,
    loading: query.isFetching,
    failed: query.isError,
    refusal: refusalOf(query.error),
    refresh: async () => void (enabled && (await refetch())),
  }
}

let count = 0
const nextRecord = () => ++count
