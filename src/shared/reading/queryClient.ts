import { notifyManager, QueryClient, type UseQueryResult } from '@tanstack/react-query'
import { sessionNumber, watch } from '@/core/commonData'
import { RequestError } from '@/core/request'
import { placeKey } from '@/shared/addresses/deliveryPlace'

/**
 * What the reading hooks hold. The request client has told the user of a failure already, so nothing is asked twice
 * behind his back, and a request made without a network fails at once in place of waiting for one.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      retry: false,
      networkMode: 'always',
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      // An answer belongs to the component that asked; the next one asks anew.
      gcTime: 1000,
      // Records of the mall may run in circles: a comparison would follow them for ever, and they cannot be written out.
      structuralSharing: false,
      queryKeyHashFn: writeDown,
    },
  },
})

// An answer is drawn at once, not after the next picture of the page without it.
notifyManager.setScheduler(queueMicrotask)

/** An answer belongs to who asked: for the next user every page asks again as soon as it is in view. */
watch(sessionNumber, () => {
  for (const query of queryClient.getQueryCache().getAll()) if (!query.meta?.isPublic) query.reset()
})
/** Prices and stock depend on it. What names the place in its request has drawn by then, and does not ask for the old one again. */
watch(placeKey, () => {
  const asked = queryClient.getQueryCache().getAll()
  setTimeout(() => void queryClient.invalidateQueries({ predicate: query => asked.includes(query) }))
})

/** Asks again for what is in use and older than so many milliseconds. */
export const renew = (age: number) =>
  queryClient.invalidateQueries({ predicate: ({ state }) => Date.now() - state.dataUpdatedAt > age })

/** Whether an answer was thrown away because the user changed, and has not been asked for again. */
export const wasForgotten = (query: Pick<UseQueryResult, 'fetchStatus' | 'isPending' | 'isPlaceholderData'>) =>
  query.fetchStatus === 'idle' && (query.isPending || query.isPlaceholderData)

/**
 * Whether somebody who comes back to the client should be told anew. Who has only looked something up elsewhere need not, unless
 * there was nothing to read: the line may be back.
 */
export const isOutOfDate = ({ dataUpdatedAt, isError }: Pick<UseQueryResult, 'dataUpdatedAt' | 'isError'>) =>
  isError || (dataUpdatedAt > 0 && Date.now() - dataUpdatedAt > 60_000)

/** Why the mall has said no, in its own words. Nothing where it was not reached, or cannot be understood. */
export const refusalOf = (error: unknown) => (error instanceof RequestError && error.isRefusal ? error.message : undefined)

/** By this, records can be compared, also those that run in circles. */
export function writeDown(value: unknown) {
  return JSON.stringify(value, withoutCircles())
}

/** For `JSON.stringify`: leaves out what refers back to a record around it. */
function withoutCircles() {
  const around: unknown[] = []
  return function (this: unknown, _: string, value: unknown) {
    if (typeof value !== 'object' || value === null) return value
    around.splice(around.indexOf(this) + 1)
    if (around.includes(value)) return undefined
    around.push(value)
    return value
  }
}
