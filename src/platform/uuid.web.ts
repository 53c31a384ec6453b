/** `crypto.randomUUID` requires HTTPS, which a development server opened from a phone does not have. */
export function uuid() {
  const digits = crypto.getRandomValues(new Uint8Array(31))
  let next = 0
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, place => {
    const digit = (digits[next++] ?? 0) % 16
    return (place === 'y' ? 8 + (digit % 4) : digit).toString(16)
  })
}
