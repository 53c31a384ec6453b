/** A parameter that holds a record. One that came through an address may still be encoded. */
export function readJson<T>(text?: string): T | undefined {
  for (const decode of [String, decodeURIComponent]) {
    try {
      return text ? JSON.parse(decode(text)) : undefined
    } catch {}
  }
}

/** A text within such a record. Anybody can write an address, and anything in that place. */
export const textIn = (value: unknown) => (typeof value === 'string' ? value : '')
