import { themes } from '@/kit/themes'

/** A backend code with its label. */
export type DictOption<Code extends string = string> = { label: string; value: Code; color?: string }
type Label = string | readonly [label: string, color: string]

/** Colours of states, shared by all pages. */
export const stateColors = {
  waiting: themes.$statusBasic,
  done: themes.$statusFinish,
  refused: themes.$colorRedText,
  past: '#B2B2B2',
  none: '#808080',
} as const

/**
 * Labels for backend codes, both as a list of options for pickers and filters and as a map from code to option:
 * `const [KINDS, KINDS_MAP] = dictionary({ CODE: 'label', OTHER: ['label', colour] })`.
 */
export function dictionary<Code extends string>(labels: Record<Code, Label>) {
  const options = (Object.entries(labels) as [Code, Label][]).map(
    ([value, label]): DictOption<Code> =>
      typeof label === 'string' ? { value, label } : { value, label: label[0], color: label[1] },
  )
  return [options, formatOptions2Map(options)] as const
}

/** The codes of a dictionary: `state?: CodeOf<typeof KINDS>`. */
export type CodeOf<Options extends readonly DictOption[]> = Options[number]['value']
/** The codes in a map from names to codes. */
export type ValueOf<Names> = Names[keyof Names]

export const formatOptions2Map = <Option extends DictOption>(options: readonly Option[]): Record<string, Option> =>
  Object.fromEntries(options.map(option => [option.value, option]))

/** The label for a code, from a map of options or of plain strings. */
export function labelOf(words: Readonly<Record<string, string | DictOption>>, code?: string | number, fallback = '-') {
  const found = code != null && Object.hasOwn(words, code) ? words[code] : undefined
  return (typeof found === 'object' ? found.label : found) ?? fallback
}
