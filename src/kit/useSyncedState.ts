import { useState } from 'react'

/** Internal state that is replaced whenever the given value changes. */
export function useSyncedState<T>(given: T) {
  const [own, setOwn] = useState(given)
  const [last, setLast] = useState(given)
  if (Object.is(given, last)) return [own, setOwn] as const
  setLast(given)
  setOwn(given)
  return [given, setOwn] as const
}
