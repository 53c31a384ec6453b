/**
 * Formats a response like a careless backend: unknown fields, missing instead of empty lists, null values even as list rows,
 * numbers as strings, and repeated objects written once, with an "@id" for further references.
 */
export function writeRudely(answer: unknown) {
  const idsByContent = new Map<string, string>()
  const format = (value: unknown, parentId: string | null): unknown => {
    if (typeof value === 'number') return String(value)
    if (Array.isArray(value)) return [null, ...value.map(row => format(row, parentId))]
    if (typeof value !== 'object' || value === null) return value ?? null
    const content = JSON.stringify(value)
    const known = idsByContent.get(content)
    if (known) return known
    const id = `@id:${crypto.randomUUID()}`
    idsByContent.set(content, id)
    const nonEmpty = Object.entries(value).filter(([, field]) => !Array.isArray(field) || field.length)
    const fields = nonEmpty.map(([key, field]) => [key, format(field, id)])
    // Records refer to their parent.
    return {
      '@id': id,
      ...Object.fromEntries(fields),
      ...('id' in value && { tenantId: '1', extension: null, parent: parentId }),
    }
  }
  return format(answer, null)
}
