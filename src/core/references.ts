/**
 * Parses JSON in which an object is written in full once, with an "@id", and as that id everywhere else. Returns one shared
 * object for all those places.
 * Throws if a reference points to no object. Text that merely starts like a reference is left alone.
 */
export function parseReferences(json: string, prefix = '@id:') {
  if (!json.includes('"@id"') && !json.includes(prefix)) return JSON.parse(json)
  const objects = new Map<string, object>()
  const references: { holder: Record<string, unknown>; key: string; id: string }[] = []
  const root = JSON.parse(json, function (this: Record<string, unknown>, key, value: unknown) {
    if (key === '@id') {
      objects.set(String(value), this)
      return undefined
    }
    if (typeof value === 'string' && value.startsWith(prefix)) references.push({ holder: this, key, id: value })
    return value
  })
  for (const { holder, key, id } of references) {
    const object = objects.get(id)
    if (object) holder[key] = object
    else if (UUID.test(id.slice(prefix.length))) throw new Error(`Can not find object for refId: ${id}`)
  }
  return root
}

const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/
