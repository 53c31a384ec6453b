/**
 * An answer as real backends write it: fields that nobody knows, none where a list would be empty, null in place of nothing,
 * also as a row of a list, numbers as text, and an object that comes twice written once, with an "@id" by which the other
 * place names it.
 */
export function writeRudely(answer: unknown) {
  const written = new Map<string, string>()
  const rude = (value: unknown, around: string | null): unknown => {
    if (typeof value === 'number') return String(value)
    if (Array.isArray(value)) return [null, ...value.map(row => rude(row, around))]
    if (typeof value !== 'object' || value === null) return value ?? null
    const content = JSON.stringify(value)
    const known = written.get(content)
    if (known) return known
    const id = `@id:${crypto.randomUUID()}`
    written.set(content, id)
    const said = Object.entries(value).filter(([, field]) => !Array.isArray(field) || field.length)
    const fields = said.map(([key, field]) => [key, rude(field, id)])
    // Records know where they belong.
    return { '@id': id, ...Object.fromEntries(fields), ...('id' in value && { tenantId: '1', extension: null, parent: around }) }
  }
  return rude(answer, null)
}
