/**
 * Reuses the records of the former answer that have not changed, so that their components do not re-render. Modifies the
 * newer answer in place, because records may be shared and contain cycles.
 */
export function keepEqual<Value>(former: Value | undefined, newer: Value, seen = new Set<unknown>()): Value {
  if (!isRecord(former) || !isRecord(newer) || seen.has(newer)) return newer
  seen.add(newer)
  const names = Object.keys(newer)
  let isEqual = names.length === Object.keys(former).length && Array.isArray(newer) === Array.isArray(former)
  for (const name of names) {
    const held: unknown = Reflect.get(former, name)
    const value = keepEqual(held, Reflect.get(newer, name), seen)
    if (value !== held || !(name in former)) isEqual = false
    Reflect.set(newer, name, value)
  }
  return isEqual ? former : newer
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null
