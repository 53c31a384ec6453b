import type { ComponentType, ReactNode } from 'react'
import type { Translatable } from '@/core/intl'
import type { FormValues } from '@/kit/Form/FieldForm'
import type { InputProps } from '@/kit/Input/Input'
import type { Options } from '@/shared/dialogs/useOptions'
import type { PicturesAs, PicturesOptions } from '@/shared/files/PicturesField'
import type { RegionAddress } from '@/vocabulary/addresses'

/**
 * The rows of a form: input fields, read-only values, and titles, each of which starts a new card.
 *
 *     const entries: Entry<DealerVehicle>[] = [
 *       { name: 'vehicleNo', label: '车牌', missing: '请输入车牌' },
 *       { name: 'loadCapacity', label: '载重', kind: 'number', unit: '吨', missing: '请输入载重' },
 *     ]
 */
export type Entry<Values extends object = FormValues> = Field<Values> | Shown<Values> | Title

export type Title = { title: Translatable }

/** A read-only value. */
export type Shown<Values> = {
  label: Translatable
  value: ReactNode | ((entered: Partial<Values>) => ReactNode)
  when?: (entered: Partial<Values>) => unknown
}

export type Field<Values> = { [Name in keyof Values & string]-?: FieldOf<Values, Name> }[keyof Values & string]

type FieldOf<Values, Name extends keyof Values & string> = Control<NonNullable<Values[Name]>> & {
  name: Name
  /** Without a label, the hint describes the field. */
  label?: Translatable
  /** The placeholder, by default "请输入…" or "请选择…". */
  hint?: Translatable
  /** Makes the field required. The error message for an empty field; true uses the hint. */
  missing?: Translatable | true
  /** Validates a value. Returns an error message, or a falsy value if it is valid. */
  wrong?: (value: NonNullable<Values[Name]>, entered: Partial<Values>) => Translatable | false | undefined
  /** Shows the field only if this is truthy. */
  when?: (entered: Partial<Values>) => unknown
  /** Shown below the field. */
  note?: Translatable
}

/** The controls that support this type of value. */
type Control<Value> =
  | ([Value] extends [string] ? TextControl | LinesControl | CodeControl : never)
  | ([Value] extends [number] ? NumberControl | DayControl : never)
  | ([Value] extends [string | number] ? ChoiceControl<Value> : never)
  | ([Value] extends [readonly (infer Item extends string | number)[]] ? ChoicesControl<Item> : never)
  | ([Value] extends [boolean] ? { kind: 'switch' } : never)
  | ([Value] extends [Partial<RegionAddress>] ? RegionControl : never)
  | PicturesControl<Value>
  | OwnControl<Value>

/** A single line. The kinds differ in keyboard, maximum length and autofill. */
type TextControl = {
  kind?: TextKind
  unit?: Translatable
  input?: InputProps
  /** Rendered before the text, for example a country code. */
  before?: ComponentType
  /** The captcha is only needed for requesting an SMS code, so submitting the form does not validate it. */
  isForCode?: boolean
}
export type TextKind = 'text' | 'phone' | 'password' | 'captcha'

/** A text area with at most `most` characters. */
type LinesControl = { kind: 'lines'; most?: number; rows?: number }

/**
 * A code sent by SMS. `send` is called once the fields above it on the same card are valid. It receives their values and the
 * captcha's `token`.
 */
type CodeControl = { kind: 'smsCode'; send: (entered: FormValues) => Promise<unknown> }

type NumberControl = { kind: 'number'; unit?: Translatable; input?: InputProps }

/** A day, stored as the timestamp of its midnight. */
type DayControl = { kind: 'day'; first?: Date; last?: Date }

/** One option from a sheet. Set `searchHint` for long lists. */
type ChoiceControl<Value extends string | number> = {
  kind: 'choice'
  options: Options<Value>
  searchHint?: Translatable
  /** The sheet's title; by default the label. */
  sheetTitle?: Translatable
}

/** Several options from a sheet. */
type ChoicesControl<Value extends string | number> = { kind: 'choices'; options: Options<Value>; searchHint?: Translatable }

/** A region, down to `level`: 1 province, 2 city, 3 county, 4 street. `least`: the level at which the user may stop. */
type RegionControl = { kind: 'region'; level?: 1 | 2 | 3 | 4; least?: 1 | 2 | 3 }

/** `as` sets the format of the value. */
type PicturesControl<Value> = {
  [As in keyof PicturesAs]: Value extends PicturesAs[As] ? PicturesOptions & { kind: 'pictures'; as: As } : never
}[keyof PicturesAs]

/** A custom control that renders the whole row, for example a `ChosenRow` or a `FormRow`. */
type OwnControl<Value> = { kind: 'own'; element: ComponentType<ControlProps<Value>> }

export type ControlProps<Value> = RowLabel & {
  value?: Value
  onChange: (value?: Value) => void
  hint: string
}

export type RowLabel = { label: string; isRequired?: boolean }
