import { endOfDay } from 'date-fns/endOfDay'
import { startOfDay } from 'date-fns/startOfDay'
import type { Translatable } from '@/core/intl'
import { between } from '@/core/operations'
import type { Options } from '@/shared/dialogs/useOptions'
import type { DictOption } from '@/vocabulary/dictionary'

export type Conditions = Record<string, unknown>
export type Days = { first?: Date; last?: Date }
/** As typed. Either end may be missing. */
export type Range = { from?: string; to?: string }

/**
 * The filter fields of a list, declared by its page. The value of a field becomes the query condition with the same key;
 * `as` converts it.
 *
 *     const fields: FilterField<OrderConditions>[] = [
 *       { key: 'createdAt', label: '下单日期', kind: 'days', as: dayRange },
 *       { key: 'payWays', label: '支付方式', options: PAY_WAYS, as: code => ({ value: [code] }) },
 *     ]
 */
export type FilterField<Query extends object = Conditions> = {
  [Key in keyof Query & string]-?: {
    key: Key
    label: Translatable
    /** A heading above this field. */
    heading?: Translatable
  } & Kind<NonNullable<Query[Key]>>
}[keyof Query & string]

type Kind<Condition> =
  /** Chips for a few options, of which one can be selected. A second press deselects it. */
  | ({ kind?: 'chips'; options: readonly DictOption[] } & As<string, Condition>)
  /** Several options, or one with `most: 1`. Long lists are collapsed at first. */
  | ({ kind: 'several'; options: readonly DictOption[]; most?: 1 } & As<string[], Condition>)
  /** A range of numbers. */
  | ({ kind: 'range'; hints: readonly [from: Translatable, to: Translatable]; whole?: boolean } & As<Range, Condition>)
  /** One option from a sheet, for long lists. */
  | ({ kind: 'choice'; options: Options } & As<string | number, Condition>)
  | ({ kind: 'text'; hint?: Translatable } & As<string, Condition>)
  | { kind: 'days'; as: (days: Days) => Condition | undefined; hints?: readonly [first: Translatable, last: Translatable] }

type As<Chosen, Condition> = [Chosen] extends [Condition]
  ? { as?: (value: Chosen) => Condition }
  : { as: (value: Chosen) => Condition }

/** Whole days. Either end may be missing; without a last day the range ends today. */
export const dayRange = ({ first, last }: Days) =>
  first || last ? between(first && startOfDay(first).getTime(), endOfDay(last ?? new Date()).getTime()) : undefined

/** Whole days. Requires both ends. */
export const closedDayRange = (days: Days) => (days.first && days.last ? dayRange(days) : undefined)

/** Swaps the days if they are in the wrong order. */
export const sortDays = ({ first, last }: Days): Days =>
  first && last && first > last ? { first: last, last: first } : { first, last }

/** From the start of the first day to the start of the last. Either end may be missing. */
export const midnightRange = ({ first, last }: Days) =>
  first || last ? between(first && startOfDay(first).getTime(), last && startOfDay(last).getTime()) : undefined

/** The integer at the beginning of a text. */
export const wholeNumberIn = (text: string) => text.match(/^\s*([+-]?\d+)/)?.[1]?.replace(/^\+/, '') ?? ''

/** The values of the fields by key. */
export type Choices = Record<string, unknown>

/** Converts the values to query conditions and omits empty ones. */
export function conditionsOf(fields: readonly FilterField[], choices: Choices): Conditions {
  const conditions = fields.map(({ key, as = asItIs }) => {
    const value = choices[key]
    return [key, isNothing(value) ? undefined : Reflect.apply(as, undefined, [value])]
  })
  return Object.fromEntries(conditions.filter(([, condition]) => condition !== undefined))
}

const asItIs = (value: unknown) => value
const isNothing = (value: unknown) => value === undefined || value === ''
