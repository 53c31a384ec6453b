import { useState } from 'react'

/** State that is controlled if `value` is given, and internal otherwise. */
export function useControlled<T, Rest extends unknown[] = []>(
  value: T | undefined,
  defaultValue: T,
  onChange?: (value: T, ...rest: Rest) => void,
): [T, (value: T, ...rest: Rest) => void] {
  const [own, setOwn] = useState(defaultValue)
  const change = (next: T, ...rest: Rest) => {
    setOwn(next)
    onChange?.(next, ...rest)
  }
  return [value === undefined ? own : value, change]
}
