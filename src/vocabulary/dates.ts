export const FORMAT = {
  sDateMD: 'MM/dd',
  sDate: 'yyyy/MM/dd',
  dDate: 'yyyy-MM-dd',
  tDate: 'yyyy.MM.dd',
  hDate: 'yyyy-MM-dd HH',
  mDate: 'yyyy-MM-dd HH:mm',
  cnDate: 'yyyy年MM月dd日',
  cnTime: 'yyyy年MM月dd日 HH:mm:ss',
  time: 'yyyy/MM/dd HH:mm:ss',
  tTime: 'yyyy.MM.dd HH:mm:ss',
  dTime: 'yyyy-MM-dd HH:mm:ss',
  timezone: 'Asia/Shanghai',
} as const

/**
 * Formats epoch milliseconds (number or string) in local time: `formatDate(time)`, `formatDate(time, 'day')`, or with a
 * custom pattern `formatDate(time, '', FORMAT.mDate)`. Returns "" for a missing time or 0.
 */
export function formatDate(
  value: number | string | Date | null | undefined,
  mode: string | null = 'time',
  pattern?: string | null,
) {
  const date = new Date(Number(value))
  if (!Number(value) || Number.isNaN(date.getTime())) return ''
  if (mode === 'day') return format(date, FORMAT.dDate)
  return format(date, (mode !== 'time' && pattern) || FORMAT.dTime)
}

/**
 * A day that the backend stores is a day in China. Returns the time at which the local clock shows what `time` is in China, so
 * that date pickers and `formatDate` show the same day everywhere.
 */
export function fromChinaTime(time: number | undefined) {
  if (!time) return undefined
  const inChina = new Date(time + 8 * 3_600_000)
  return new Date(
    inChina.getUTCFullYear(),
    inChina.getUTCMonth(),
    inChina.getUTCDate(),
    inChina.getUTCHours(),
    inChina.getUTCMinutes(),
    inChina.getUTCSeconds(),
  ).getTime()
}

/** Supports only the tokens used in `FORMAT`; a date library would add 5 kB. */
function format(date: Date, pattern: string) {
  const parts: Record<string, number> = {
    yyyy: date.getFullYear(),
    MM: date.getMonth() + 1,
    dd: date.getDate(),
    HH: date.getHours(),
    mm: date.getMinutes(),
    ss: date.getSeconds(),
  }
  return pattern.replace(/yyyy|MM|dd|HH|mm|ss/g, part => String(parts[part]).padStart(part.length, '0'))
}

/** Converts a local time as payment services send it ("20240131093000") to epoch milliseconds. */
export function getTimestamp(digits: string | readonly (number | string)[]) {
  const parts = /^(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)$/.exec([...digits].join('')) ?? []
  const [year = Number.NaN, month = 1, day, hours, minutes, seconds] = parts.slice(1).map(Number)
  return new Date(year, month - 1, day, hours, minutes, seconds).getTime()
}

/** Splits a duration into days, hours, minutes and seconds. */
export const splitDuration = (milliseconds: number) => ({
  days: Math.floor(milliseconds / 86_400_000),
  hours: Math.floor((milliseconds % 86_400_000) / 3_600_000),
  minutes: Math.floor((milliseconds % 3_600_000) / 60_000),
  seconds: Math.floor((milliseconds % 60_000) / 1000),
})

export const calculateTimeDiff = (target: number | string) => splitDuration(new Date(target).getTime() - Date.now())
