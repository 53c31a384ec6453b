import { uuid } from '@/platform/uuid'
import { parseReferences } from './references'

/**
 * The backend's JSON format for responses that contain an object in several places. The object is written in full once, with an
 * "@id", and as that id everywhere else. Parsing returns one shared object.
 */
export const refJson = getInstance('@id:')

function getInstance(prefix: string) {
  const parse = <T>(json: string): T => parseReferences(json, prefix)

  function stringify(value: unknown) {
    const ids = new Map<object, string>()
    return JSON.stringify(value, (_, each: unknown) => {
      if (typeof each !== 'object' || each === null) return each
      // Arrays are copied. Otherwise, an array inside one of its own records would count as circular.
      if (Array.isArray(each)) return [...each]
      const known = ids.get(each)
      if (known) return known
      const id = prefix + uuid()
      ids.set(each, id)
      return { ...each, '@id': id }
    })
  }

  return { parse, stringify, getInstance }
}
