import { notifyManager, QueryClient, type QueryFilters, type UseQueryResult } from '@tanstack/react-query'
import { sessionNumber, watch } from '@/core/commonData'
import { RequestError } from '@/core/request'
import { placeKey } from '@/shared/addresses/deliveryPlace'

/**
 * The cache of the reading hooks. It never retries, because the request client has already reported the failure. Without a
 * network, requests fail at once instead of waiting.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      retry: false,
      networkMode: 'always',
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      // Data belongs to the component that requested it; the next one refetches.
      gcTime: 1000,
      // Records may contain cycles, which neither structural sharing nor JSON supports.
      structuralSharing: false,
      queryKeyHashFn: toStableJson,
    },
  },
})

// Render data immediately instead of one frame later.
notifyManager.setScheduler(queueMicrotask)

/** Data belongs to the user who requested it. For the next user, every page refetches when it comes into view. */
watch(sessionNumber, () => {
  for (const query of queryClient.getQueryCache().getAll()) if (!query.meta?.isPublic) query.reset()
})
/**
 * Prices and stock depend on the delivery address. The timeout lets queries with the address in their key re-render first,
 * so that they do not refetch for the old one.
 */
watch(placeKey, (_, before) => {
  const queries = queryClient.getQueryCache().getAll()
  const filters: QueryFilters = { predicate: query => queries.includes(query) }
  // While the client starts, pending requests already use the default address.
  setTimeout(() => void (before ? refetchQueries(filters) : queryClient.invalidateQueries(filters)))
})

/** Refetches active queries. A response that is still pending is ignored, because it may be out of date. */
export function refetchQueries(filters: QueryFilters) {
  // For the first response of a query, React Query does not do this.
  for (const query of queryClient.getQueryCache().findAll({ ...filters, type: 'active' })) {
    if (query.state.data === undefined) void query.cancel({ silent: true })
  }
  return queryClient.invalidateQueries(filters)
}

/** Refetches active queries with data older than `age` milliseconds. */
export const refetchOlderThan = (age: number) =>
  refetchQueries({ predicate: ({ state }) => Date.now() - state.dataUpdatedAt > age })

/** Whether the data was dropped because the user changed, and has not been refetched. */
export const wasReset = (query: Pick<UseQueryResult, 'fetchStatus' | 'isPending' | 'isPlaceholderData'>) =>
  query.fetchStatus === 'idle' && (query.isPending || query.isPlaceholderData)

/** Whether to refetch when the user returns to the client: after a failure, or if the data is over a minute old. */
export const isOutOfDate = ({ dataUpdatedAt, isError }: Pick<UseQueryResult, 'dataUpdatedAt' | 'isError'>) =>
  isError || (dataUpdatedAt > 0 && Date.now() - dataUpdatedAt > 60_000)

/** The backend's error message; undefined if it was not reached or its answer was invalid. */
export const backendMessageOf = (error: unknown) => (error instanceof RequestError && error.hasReason ? error.message : undefined)

/** Serializes records for comparison, even if they contain cycles. */
export function toStableJson(value: unknown) {
  return JSON.stringify(value, withoutCircles())
}

/** A `JSON.stringify` replacer that omits references to enclosing records. */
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
