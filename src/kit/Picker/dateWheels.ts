export type DateMode = 'year' | 'month' | 'date' | 'time' | 'datetime'
export type Unit = 'year' | 'month' | 'day' | 'hour' | 'minute'
export type DateParts = Record<Unit, number>
export type DateRange = { minDate: Date; maxDate: Date }

export const units: Record<DateMode, Unit[]> = {
  year: ['year'],
  month: ['year', 'month'],
  date: ['year', 'month', 'day'],
  time: ['hour', 'minute'],
  datetime: ['year', 'month', 'day', 'hour', 'minute'],
}

export const partsOf = (date: Date): DateParts => ({
  year: date.getFullYear(),
  month: date.getMonth() + 1,
  day: date.getDate(),
  hour: date.getHours(),
  minute: date.getMinutes(),
})

/** The date that the wheels of a mode select. Hidden units have their lowest value; a time of day belongs to today. */
export function dateOf(parts: DateParts, mode: DateMode) {
  const today = partsOf(new Date())
  const shown = units[mode]
  const part = (unit: Unit, otherwise: number) => (shown.includes(unit) ? parts[unit] : otherwise)
  const isTime = mode === 'time'
  return new Date(
    part('year', today.year),
    part('month', isTime ? today.month : 1) - 1,
    part('day', isTime ? today.day : 1),
    part('hour', 0),
    part('minute', 0),
  )
}

/** The first and last value of each wheel for the selected year and month. */
export function rangesFor({ year, month }: DateParts, { minDate, maxDate }: DateRange): Record<Unit, [number, number]> {
  const [min, max] = [partsOf(minDate), partsOf(maxDate)]
  const isFirst = year <= min.year
  const isLast = year >= max.year
  return {
    year: [min.year, max.year],
    month: [isFirst ? min.month : 1, isLast ? max.month : 12],
    day: [
      isFirst && month <= min.month ? min.day : 1,
      isLast && month >= max.month ? max.day : new Date(year, month, 0).getDate(),
    ],
    hour: [0, 23],
    minute: [0, 59],
  }
}

/** Moves the parts to the nearest values on the wheels: 31 February becomes the last day of that month. */
export function clampParts(parts: DateParts, range: DateRange): DateParts {
  const fitted = { ...parts }
  for (const unit of units.datetime) {
    const [first, last] = rangesFor(fitted, range)[unit]
    fitted[unit] = Math.max(first, Math.min(fitted[unit], last))
  }
  return fitted
}

/** Formats a date by a pattern of YYYY, MM, DD, HH, mm and ss. */
export function formatDate(date: Date, pattern: string) {
  const { year, month, day, hour, minute } = partsOf(date)
  const parts: Record<string, number> = { YYYY: year, MM: month, DD: day, HH: hour, mm: minute, ss: date.getSeconds() }
  return pattern.replace(/YYYY|MM|DD|HH|mm|ss/g, token => String(parts[token]).padStart(token.length, '0'))
}
