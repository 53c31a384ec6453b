import { useState } from 'react'

/** A value of the component's own that takes over every change of the one its owner gives. */
export function useFollowed<T>(given: T) {
  const [own, setOwn] = useState(given)
  const [last, setLast] = useState(given)
  if (Object.is(given, last)) return [own, setOwn] as const
  setLast(given)
  setOwn(given)
  return [given, setOwn] as const
}
