/** Some names are URL-encoded. Others, like "50%折扣店", only look like it. */
export function shopNameOf(name?: string) {
  try {
    return name && decodeURIComponent(name)
  } catch {
    return name
  }
}
