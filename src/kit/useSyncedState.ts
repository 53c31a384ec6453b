import { useState } from 'react'

/** Internal state that is replaced whenever the given value changes. */
export function useSyncedState<T>(given: T) {
  // A single state, because React may repeat an earlier `setOwn` after the replacement. It then has to be replaced again.
  const [state, setState] = useState({ own: given, given })
  const setOwn = (own: T) => setState(last => (Object.is(own, last.own) ? last : { ...last, own }))
  if (Object.is(given, state.given)) return [state.own, setOwn] as const
  setState({ own: given, given })
  return [given, setOwn] as const
}
