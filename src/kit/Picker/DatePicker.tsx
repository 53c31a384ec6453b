import { useKitLocale } from '@/kit/kitLocale'
import { useSyncedState } from '@/kit/useSyncedState'
import { clampParts, type DateMode, dateOf, formatDate, partsOf, rangesFor, type Unit, units } from './dateWheels'
import { Picker, type PickerProps } from './Picker'
import { type PickerValue, sameValues } from './pickerOptions'

type Props = Omit<
  PickerProps,
  'data' | 'cascader' | 'labelKey' | 'valueKey' | 'childKey' | 'value' | 'onChange' | 'onConfirm' | 'arrange' | 'locale'
> & {
  mode?: DateMode
  value?: Date | number | string | null
  minDate?: Date
  maxDate?: Date
  /** Pattern of the displayed date, such as "YYYY-MM-DD". */
  format?: string
  sureText?: string
  onChange?: (date: Date) => void
  onConfirm?: (date: Date, close: () => void) => void
  locale?: { [Key in Unit | 'extra']?: string }
}

/** A wheel picker for a date, a month, a year, a time, or a date with its time. */
export function DatePicker({ mode = 'datetime', value, format, minDate = earliest, maxDate = latest, ...props }: Props) {
  const { extra, placeholder, sureText, locale, onChange, onConfirm, ...picker } = props
  const texts = useKitLocale('DatePicker', locale)
  const [time, setTime] = useSyncedState(timeOf(value))
  const selected = time === undefined ? undefined : new Date(time)
  const range = { minDate, maxDate }

  const entriesOf = (date: Date) => units[mode].map(unit => `${partsOf(date)[unit]}${texts[unit]}`)
  const read = (entries: readonly PickerValue[]) => {
    const parts = partsOf(new Date())
    for (const [index, unit] of units[mode].entries()) parts[unit] = Number.parseInt(String(entries[index]), 10) || 0
    return parts
  }
  const arrange = (entries: readonly PickerValue[]) => {
    const parts = clampParts(entries.length ? read(entries) : partsOf(new Date()), range)
    const ranges = rangesFor(parts, range)
    return {
      data: units[mode].map(unit => countUp(...ranges[unit], texts[unit])),
      values: units[mode].map(unit => `${parts[unit]}${texts[unit]}`),
    }
  }

  const isInRange = selected && sameValues(entriesOf(selected), arrange(entriesOf(selected)).values)
  const shown = selected && (format ? formatDate(dateOf(partsOf(selected), mode), format) : entriesOf(selected).join(': '))
  return (
    <Picker
      {...picker}
      confirmText={sureText ?? props.confirmText}
      extra={shown || extra || placeholder || texts.extra}
      value={selected && entriesOf(isInRange ? selected : minDate)}
      arrange={arrange}
      onChange={entries => onChange?.(dateOf(read(entries), mode))}
      onConfirm={(entries, close) => {
        const date = dateOf(read(entries), mode)
        setTime(date.getTime())
        onConfirm?.(date, close)
      }}
    />
  )
}

/** In milliseconds, or `undefined` for an invalid date. */
function timeOf(value: Props['value']) {
  const time = value == null ? Number.NaN : new Date(value).getTime()
  return Number.isNaN(time) ? undefined : time
}

const earliest = new Date(1900, 0, 1)
const latest = new Date(2100, 11, 31)

const countUp = (first: number, last: number, unit: string) =>
  Array.from({ length: Math.max(last - first + 1, 0) }, (_, index) => `${first + index}${unit}`)
