import { endOfDay } from 'date-fns/endOfDay'
import { startOfDay } from 'date-fns/startOfDay'
import type { Words } from '@/core/intl'
import { between } from '@/core/operations'
import type { Options } from '@/shared/dialogs/useOptions'
import type { DictOption } from '@/vocabulary/dictionary'

export type Conditions = Record<string, unknown>
export type Days = { first?: Date; last?: Date }
/** As typed; either end may be open. */
export type Range = { from?: string; to?: string }

/**
 * What a list can be filtered by, as its page declares it. What is chosen becomes the condition of that name in the list's
 * query; `as` makes it what the query takes.
 *
 *     const fields: FilterField<OrderConditions>[] = [
 *       { key: 'createdAt', label: '下单日期', kind: 'days', as: dayRange },
 *       { key: 'payWays', label: '支付方式', options: PAY_WAYS, as: code => ({ value: [code] }) },
 *     ]
 */
export type FilterField<Query extends object = Conditions> = {
  [Key in keyof Query & string]-?: {
    key: Key
    label: Words
    /** Over this field and those after it. */
    heading?: Words
  } & Kind<NonNullable<Query[Key]>>
}[keyof Query & string]

type Kind<Condition> =
  /** One of a few, all in sight; a second press takes it back. */
  | ({ kind?: 'chips'; options: readonly DictOption[] } & As<string, Condition>)
  /** Any of them, or one at `most`. A long list begins folded. */
  | ({ kind: 'several'; options: readonly DictOption[]; most?: 1 } & As<string[], Condition>)
  /** Between two numbers. */
  | ({ kind: 'range'; hints: readonly [from: Words, to: Words]; whole?: boolean } & As<Range, Condition>)
  /** One of many, from a sheet. */
  | ({ kind: 'choice'; options: Options } & As<string | number, Condition>)
  | ({ kind: 'text'; hint?: Words } & As<string, Condition>)
  | { kind: 'days'; as: (days: Days) => Condition | undefined; hints?: readonly [first: Words, last: Words] }

type As<Chosen, Condition> = [Chosen] extends [Condition]
  ? { as?: (value: Chosen) => Condition }
  : { as: (value: Chosen) => Condition }

// What a range of days stands for.

/** Whole days. Either end may be open; without a last day it goes on until now. */
export const dayRange = ({ first, last }: Days) =>
  first || last ? between(first && startOfDay(first).getTime(), endOfDay(last ?? new Date()).getTime()) : undefined

/** Whole days. A day alone does not count. */
export const closedDayRange = (days: Days) => (days.first && days.last ? dayRange(days) : undefined)

/** Days that were chosen the wrong way round: the earlier one first. */
export const inOrder = ({ first, last }: Days): Days =>
  first && last && first > last ? { first: last, last: first } : { first, last }

/** From the beginning of the first day to that of the last. Either end may be open. */
export const midnightRange = ({ first, last }: Days) =>
  first || last ? between(first && startOfDay(first).getTime(), last && startOfDay(last).getTime()) : undefined

/** The whole number that a text begins with. */
export const wholeNumberIn = (text: string) => text.match(/^\s*([+-]?\d+)/)?.[1]?.replace(/^\+/, '') ?? ''

/** What is chosen for the fields, by their keys. */
export type Choices = Record<string, unknown>

/** The conditions that the choices amount to. What nothing is chosen for is left out. */
export function conditionsOf(fields: readonly FilterField[], choices: Choices): Conditions {
  const conditions = fields.map(({ key, as = asItIs }) => {
    const value = choices[key]
    return [key, isNothing(value) ? undefined : Reflect.apply(as, undefined, [value])]
  })
  return Object.fromEntries(conditions.filter(([, condition]) => condition !== undefined))
}

const asItIs = (value: unknown) => value
const isNothing = (value: unknown) => value === undefined || value === ''
