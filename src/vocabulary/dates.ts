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
 * A moment in epoch milliseconds (also as text) in the device's time: `formatDate(time)`, `formatDate(time, 'day')`, or
 * with a pattern of one's own `formatDate(time, '', FORMAT.mDate)`. No moment, or 0, gives "".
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

/** In the parts that `FORMAT` is made of. A library that knows more takes 5 kB. */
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
