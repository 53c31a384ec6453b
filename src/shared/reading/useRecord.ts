import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { queryClient, wasForgotten } from './queryClient'
import { useOnFocus } from './useOnFocus'

type Options<Args, Answer> = {
  getData: (args: Args) => Promise<Answer>
  /** Load on every focus of the page instead of once. */
  isOnShow?: boolean
  /** False while what the request needs is not known yet. */
  enabled?: boolean
  /** Handed to `getData`; another value loads anew, and the old answer stays in view until the new one is there. */
  args?: Args
}

/** Reads one record: `const bill = useRecord({ getData: getBill, args: id })`, then `bill.data`. */
export function useRecord<Answer, Args = void>({ getData, args, isOnShow = false, enabled = true }: Options<Args, Answer>) {
  const [own] = useState(() => ++count)
  const query = useQuery(
    {
      queryKey: ['record', own, args],
      queryFn: async () => ({ answer: await getData(args as Args) }),
      placeholderData: keepPreviousData,
      // An answer may run in circles (see refJson), which a comparison with the next one would follow for ever.
      structuralSharing: false,
      enabled,
    },
    queryClient,
  )
  const isForgotten = enabled && wasForgotten(query)
  useOnFocus(() => {
    if (isForgotten || (isOnShow && enabled)) void query.refetch({ cancelRefetch: false })
  }, isForgotten)

  return {
    data: query.data?.answer,
    loading: query.isFetching,
    failed: query.isError,
    refresh: async () => void (await query.refetch()),
  }
}

let count = 0
