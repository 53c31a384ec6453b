/**
 * A newer answer of the mall, made of the records of the former one wherever they say the same: what shows these is not drawn
 * again. It changes the newer one in place, as records may be shared, and run in circles.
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
