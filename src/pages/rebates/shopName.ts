/** Some names come encoded as for an address; one like "50%折扣店" only looks like it. */
export function shopNameOf(name?: string) {
  try {
    return name && decodeURIComponent(name)
  } catch {
    return name
  }
}
