import { themes } from '@/kit/themes'

/** A code of the backend with the word that people read for it. */
export type DictOption<Code extends string = string> = { label: string; value: Code; color?: string }
type Label = string | readonly [label: string, color: string]

/** Colours of states, the same on every page. */
export const stateColors = {
  waiting: themes.$statusBasic,
  done: themes.$statusFinish,
  refused: themes.$colorRedText,
  past: '#B2B2B2',
  none: '#808080',
} as const

/**
 * Words for codes, as the list of options that pickers and filters offer, and as a map from each code to its option:
 * `const [KINDS, KINDS_MAP] = dictionary({ CODE: 'word', OTHER: ['word', colour] })`.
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
/** The codes that a map gives names to. */
export type ValueOf<Names> = Names[keyof Names]

export const formatOptions2Map = <Option extends DictOption>(options: readonly Option[]): Record<string, Option> =>
  Object.fromEntries(options.map(option => [option.value, option]))

/** The word for a code, in a map of options or of plain words. */
export function labelOf(words: Readonly<Record<string, string | DictOption>>, code?: string | number, fallback = '-') {
  const found = code != null && Object.hasOwn(words, code) ? words[code] : undefined
  return (typeof found === 'object' ? found.label : found) ?? fallback
}
