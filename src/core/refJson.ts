import { uuid } from '@/platform/uuid'

/**
 * The backend's JSON for answers that hold one object in several places: it is written in full once, with an "@id", and
 * as the text of that id everywhere else. Reading gives one object in all those places.
 */
export const refJson = getInstance('@id:')

function getInstance(prefix: string) {
  const isReference = (text: string) => text.startsWith(prefix) && UUID.test(text.slice(prefix.length))

  /**
   * Fails when a reference names no object; a text that merely begins like one stays a text. `read` may change each value
   * on the way, as the reader of `JSON.parse` does.
   */
  function parse<T>(json: string, read: (key: string, value: unknown) => unknown = (_, value) => value): T {
    const objects = new Map<string, object>()
    const references: Array<{ holder: Record<string, unknown>; key: string; id: string }> = []
    const root = JSON.parse(json, function (this: Record<string, unknown>, key, value: unknown) {
      if (key === '@id') {
        objects.set(String(value), this)
        return undefined
      }
      if (typeof value === 'string' && value.startsWith(prefix)) references.push({ holder: this, key, id: value })
      return read(key, value)
    })
    for (const { holder, key, id } of references) {
      const object = objects.get(id)
      if (object) holder[key] = object
      else if (isReference(id)) throw new Error(`Can not find object for refId: ${id}`)
    }
    return root
  }

  function stringify(value: unknown) {
    const ids = new Map<object, string>()
    return JSON.stringify(value, (_, each: unknown) => {
      if (typeof each !== 'object' || each === null || Array.isArray(each)) return each
      const known = ids.get(each)
      if (known) return known
      const id = prefix + uuid()
      ids.set(each, id)
      return { ...each, '@id': id }
    })
  }

  return { parse, stringify, getInstance }
}

const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/
