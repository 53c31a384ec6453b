/** Parses a record in a page parameter. It may still be URL-encoded if it came from an address. */
export function readJson<T>(text?: string): T | undefined {
  for (const decode of [String, decodeURIComponent]) {
    try {
      return text ? JSON.parse(decode(text)) : undefined
    } catch {}
  }
}

/** Reads a string from such a record, which may contain anything if the address was written by hand. */
export const stringOrEmpty = (value: unknown) => (typeof value === 'string' ? value : '')
