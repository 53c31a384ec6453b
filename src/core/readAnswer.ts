import { refJson } from './refJson'

/**
 * What the mall has written, as the client's records want it. No JSON (a proxy's error page, say) is kept as text.
 * - What has no value is missing, whether the mall leaves it out or writes null; a row of null is no row.
 * - An object that the mall refers to by its "@id" stands in each of its places.
 * - What is counted is a number, also where a service writes it as text.
 */
export function readAnswer(text: string): unknown {
  if (!text) return undefined
  try {
    const answer = { all: refJson.parse<unknown>(text) }
    clean(answer, new Set())
    return answer.all
  } catch {
    return text
  }
}

/** The record around every answer of the mall; its content stands in one of three places. */
export type Envelope<Content> = { data?: Content; result?: Content; res?: Content }
export const contentOf = <Content>({ data, result, res }: Envelope<Content>) => data ?? result ?? res

/** For the body of a request. A record that came with the reference to itself goes back as the mall wrote it. */
export function writeBody(data: unknown) {
  try {
    return JSON.stringify(data)
  } catch {
    return refJson.stringify(data)
  }
}

/** In place: records may be shared, and run in circles. */
function clean(record: object, seen: Set<unknown>) {
  for (const key of Object.keys(record)) {
    const value: unknown = Reflect.get(record, key)
    if (value === null) Reflect.deleteProperty(record, key)
    else if (typeof value === 'string') {
      // Most texts are none: that is told faster than what the field is.
      const number = numberOf(value)
      if (number !== value && isCounted(key)) Reflect.set(record, key, number)
    } else if (typeof value === 'object') {
      // Money, and some other numbers, come in a record of their own.
      if ('value' in value && isCounted(key)) Object.assign(value, { value: numberOf(value.value) })
      if (seen.has(value)) continue
      seen.add(value)
      if (Array.isArray(value) && value.includes(null)) value.splice(0, value.length, ...value.filter(row => row !== null))
      clean(value, seen)
    }
  }
}

/** The last word of a field that holds an id, an amount, a quantity, a moment or a measure. Numbers of orders and cards are texts. */
const words = [
  'id|total|count|cnt|qty|deliveryNum|stockNum|quantity|times|score|step|stage|ranking|inventory|stock|removal|numerator|denominator|factor',
  'amt|amount|prc|price|fee|profit|balance|discount|percent|rate|ratio|quota|rebate|credit|deposit|purchase|point|points',
  'time|at|days|delay|period|longitude|latitude|weight|volume|capacity|length|width|height',
].join('|')
/** What is counted, too, and called otherwise; an answer may be nothing but a number. */
const names = [
  'data|status|type|gender|right|activityNumber|districtLevel|groupThreshold|joinGroupNum|applicantsNum|orderNum|reverseLineSaleNum|integral',
  'difference|distributionReward|priceIncreaseRange|singleUpperLimit|alterPeriodOfValidity|periodOfValidity|companyFunding',
  'couponStartDate|couponEndDate|startDate|endDate|orderStartDate|orderEndDate|closeDate|openDate|foundDate|arrivalDate',
  'creditConferDate|expectedDeliveryDate|year|distributeLevel|joinCampaign|discountReachCondition|discountValue|delta|remain',
  'currentExp|defaulted|reachCalcValue|usedReachCalcValue|difReachCalcTag|saleUpperLimit|reachRebateValue|calcRatioValue',
].join('|')
const COUNTED = new RegExp(`^(${words}|${names})$|(ID|${words.replace(/\b[a-z]/g, letter => letter.toUpperCase())})$`)

/** Numbers of things, which go back as they came, whatever their names end with. */
const TEXTS = ['requestId', 'reverseTradeOrderId', 'resourceId', 'eventId']

/** Answers repeat a few hundred names thousands of times, and phones are slow at patterns. */
const told = new Map<string, boolean>()
function isCounted(name: string) {
  const known = told.get(name) ?? (COUNTED.test(name) && !TEXTS.includes(name))
  told.set(name, known)
  return known
}

/** Long ids lose their last digits as numbers. */
function numberOf(value: unknown) {
  if (typeof value !== 'string' || !/^-?(0|[1-9]\d*)(\.\d+)?$/.test(value)) return value
  const number = Number(value)
  return Math.abs(number) <= Number.MAX_SAFE_INTEGER ? number : value
}
