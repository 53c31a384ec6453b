/** One row of a wheel. */
export type Choice = { label: string; value: PickerValue }
export type PickerValue = string | number | boolean
type Option = Record<string, unknown>

export type PickerSource = {
  /** A tree or list of option objects, a list of plain values, or a list of columns of plain values. */
  data?: readonly (PickerValue | object)[]
  /** The options form a tree: each wheel shows the children of the option selected on the previous one. */
  cascader?: boolean
  labelKey?: string
  valueKey?: string
  childKey?: string
}

/** The choices of each wheel while `values` are selected. */
export function columnsOf(source: PickerSource, values: readonly PickerValue[] = []): Choice[][] {
  const { data = [], cascader, childKey = 'children' } = source
  const columns: Choice[][] = []
  if (cascader) {
    let options = optionsIn(data)
    while (options.length) {
      const column = options.map(option => choiceOf(option, source))
      const chosen = column.findIndex(choice => choice.value === values[columns.length])
      columns.push(column)
      options = optionsIn(options[Math.max(chosen, 0)]?.[childKey])
    }
    return columns
  }
  if (data.some(Array.isArray)) return data.map(column => (Array.isArray(column) ? column.map(plain) : []))
  return data.length === 0 ? [] : [data.map(entry => (isOption(entry) ? choiceOf(entry, source) : plain(entry)))]
}

/** Replaces missing and unknown values by the first choice of their wheel. */
export function completeValues(source: PickerSource, values: readonly PickerValue[] = []): PickerValue[] {
  return columnsOf(source, values).flatMap((column, index) => {
    const choice = column.find(({ value }) => value === values[index]) ?? column[0]
    return choice ? [choice.value] : []
  })
}

/** The selection as text, for the row that opens the picker. */
export function resultOf(source: PickerSource, values: readonly PickerValue[] = []) {
  if (!source.cascader && !optionsIn(source.data).length) return values.join(': ')
  const labels: string[] = []
  for (const [index, column] of columnsOf(source, values).entries()) {
    const choice = column.find(({ value }) => value === values[index])
    if (!choice) break
    labels.push(choice.label)
  }
  return labels.join(', ')
}

export const sameValues = (a: readonly PickerValue[] = [], b: readonly PickerValue[] = []) =>
  a.length === b.length && a.every((value, index) => value === b[index])

function choiceOf(option: Option, { labelKey = 'label', valueKey = 'value' }: PickerSource): Choice {
  const value = option[valueKey]
  return { label: String(option[labelKey] ?? ''), value: isPlain(value) ? value : '' }
}

const plain = (value: unknown): Choice => ({ label: String(value), value: isPlain(value) ? value : '' })
const isPlain = (value: unknown): value is PickerValue => ['string', 'number', 'boolean'].includes(typeof value)
const isOption = (entry: unknown): entry is Option => typeof entry === 'object' && entry !== null && !Array.isArray(entry)
const optionsIn = (list: unknown) => (Array.isArray(list) ? list.filter(isOption) : [])
