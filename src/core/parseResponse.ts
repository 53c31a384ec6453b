import { refJson } from './refJson'

/**
 * Parses a response and normalizes its records. Text that is not JSON, such as a proxy's error page, is returned as it is.
 * - Missing values are undefined, whether the backend omits them or sends null. Null rows are removed.
 * - References by "@id" are replaced with the object itself.
 * - Numeric fields are numbers, even if a service sends them as strings.
 */
export function parseResponse(text: string): unknown {
  if (!text) return undefined
  try {
    const answer = { all: refJson.parse<unknown>(text) }
    clean(answer, new Set())
    return answer.all
  } catch {
    return text
  }
}

/** The envelope of every response from the backend. The content is in one of three fields. */
export type Envelope<Content> = { data?: Content; result?: Content; res?: Content }
export const contentOf = <Content>({ data, result, res }: Envelope<Content>) => data ?? result ?? res

/** Serializes the body of a request. A record that refers to itself is sent the way the backend wrote it. */
export function serializeBody(data: unknown) {
  try {
    return JSON.stringify(data)
  } catch {
    return refJson.stringify(data)
  }
}

/** Works in place, because records may be shared and circular. */
function clean(record: object, seen: Set<unknown>) {
  for (const key of Object.keys(record)) {
    const value: unknown = Reflect.get(record, key)
    if (value === null) Reflect.deleteProperty(record, key)
    else if (typeof value === 'string') {
      // Most strings are not numeric, and checking that is faster than checking the field's name.
      const number = numberOf(value)
      if (number !== value && isNumeric(key)) Reflect.set(record, key, number)
    } else if (typeof value === 'object') {
      // Amounts of money and some other numbers are wrapped in an object.
      if ('value' in value && isNumeric(key)) Object.assign(value, { value: numberOf(value.value) })
      if (seen.has(value)) continue
      seen.add(value)
      if (Array.isArray(value) && value.includes(null)) value.splice(0, value.length, ...value.filter(row => row !== null))
      clean(value, seen)
    }
  }
}

/**
 * Last words in the names of fields that hold an id, an amount, a quantity, a timestamp or a measure. Order and card numbers are
 * strings.
 */
const lastWords = [
  'id|total|count|cnt|qty|deliveryNum|stockNum|quantity|times|score|step|stage|ranking|inventory|stock|removal|numerator|denominator|factor',
  'amt|amount|prc|price|fee|profit|balance|discount|percent|rate|ratio|quota|rebate|credit|deposit|purchase|point|points',
  'time|at|days|delay|period|longitude|latitude|weight|volume|capacity|length|width|height',
].join('|')
/** Other numeric fields. `data` is one of them, because a response may consist of a single number. */
const fullNames = [
  'data|status|type|gender|right|activityNumber|districtLevel|groupThreshold|joinGroupNum|applicantsNum|orderNum|reverseLineSaleNum|integral',
  'difference|distributionReward|priceIncreaseRange|singleUpperLimit|alterPeriodOfValidity|periodOfValidity|companyFunding',
  'couponStartDate|couponEndDate|startDate|endDate|orderStartDate|orderEndDate|closeDate|openDate|foundDate|arrivalDate',
  'creditConferDate|expectedDeliveryDate|year|distributeLevel|joinCampaign|discountReachCondition|discountValue|delta|remain',
  'currentExp|defaulted|reachCalcValue|usedReachCalcValue|difReachCalcTag|saleUpperLimit|reachRebateValue|calcRatioValue',
].join('|')
const NUMERIC = new RegExp(`^(${lastWords}|${fullNames})$|(ID|${lastWords.replace(/\b[a-z]/g, letter => letter.toUpperCase())})$`)

/** Identifiers that must be sent back unchanged, although their names end like those of numeric fields. */
const STRING_IDS = ['requestId', 'reverseTradeOrderId', 'resourceId', 'eventId']

/** Cached, because responses repeat a few hundred names thousands of times, and phones are slow at regular expressions. */
const knownNames = new Map<string, boolean>()
function isNumeric(name: string) {
  const known = knownNames.get(name) ?? (NUMERIC.test(name) && !STRING_IDS.includes(name))
  knownNames.set(name, known)
  return known
}

/** Long ids stay strings, because a number would lose their last digits. */
function numberOf(value: unknown) {
  if (typeof value !== 'string' || !/^-?(0|[1-9]\d*)(\.\d+)?$/.test(value)) return value
  const number = Number(value)
  return Math.abs(number) <= Number.MAX_SAFE_INTEGER ? number : value
}
