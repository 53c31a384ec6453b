import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendMessageOf, isOutOfDate, queryClient, refetchQueries, wasReset } from './queryClient'
import { useOnFocus } from './useOnFocus'
import { useOnReturn } from './useOnReturn'

type Options<Args, Answer> = {
  /** An answer of undefined counts as a failure. If "nothing" is valid, the service returns a default: `?? []`. */
  getData: (args: Args) => Promise<Answer>
  /** Refetches on every focus of the page. */
  isOnShow?: boolean
  /** False until everything that the request needs is known. */
  enabled?: boolean
  /** Passed to `getData`. A new value loads another record. */
  args?: Args
  /** Known data, for example from a list, shown until the record has loaded. */
  first?: Answer
  /** Keeps showing the previous record while the next one loads. Do not use it if the old data would be misleading. */
  keepsFormer?: boolean
  /** The data is the same for all users, so it is kept when the user changes. */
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
  const isReset = enabled && wasReset(query)
  useOnFocus(isReturn => {
    // A failed record may be shown as empty without a retry button.
    if (!isReset && !(enabled && (isOnShow || query.isError))) return
    // A response that is still pending may lack what the user has done on the other page.
    void (isReturn ? refetchQueries({ queryKey: ['record', own] }) : refetch({ cancelRefetch: false }))
  }, isReset)
  useOnReturn(() => {
    if (enabled && (isOnShow || query.isError) && isOutOfDate(query)) void refetch({ cancelRefetch: false })
  })

  return {
    data: query.data?.answer,
    loading: query.isFetching,
    failed: query.isError,
    refusal: backendMessageOf(query.error),
    refresh: async () => void (enabled && (await refetch())),
  }
}

let count = 0
const nextRecord = () => ++count
