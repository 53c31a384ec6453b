import { uuid } from '@/platform/uuid'
import { parseReferences } from './references'

/**
 * The backend's JSON for answers that hold one object in several places: it is written in full once, with an "@id", and
 * as the text of that id everywhere else. Reading gives one object in all those places.
 */
export const refJson = getInstance('@id:')

function getInstance(prefix: string) {
  const parse = <T>(json: string): T => parseReferences(json, prefix)

  function stringify(value: unknown) {
    const ids = new Map<object, string>()
    return JSON.stringify(value, (_, each: unknown) => {
      if (typeof each !== 'object' || each === null) return each
      // A list that holds a record around it would count as a circle.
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
