import type { ComponentType, ReactNode } from 'react'
import type { Words } from '@/core/intl'
import type { FormValues } from '@/kit/Form/FieldForm'
import type { InputProps } from '@/kit/Input/Input'
import type { Options } from '@/shared/dialogs/useOptions'
import type { PicturesAs, PicturesOptions } from '@/shared/files/PicturesField'
import type { RegionAddress } from '@/vocabulary/addresses'

/**
 * What stands in a form, from the top down: what is entered, what is only shown, and titles that begin a card of their own.
 *
 *     const entries: Entry<DealerVehicle>[] = [
 *       { name: 'vehicleNo', label: '车牌', missing: '请输入车牌' },
 *       { name: 'loadCapacity', label: '载重', kind: 'number', unit: '吨', missing: '请输入载重' },
 *     ]
 */
export type Entry<Values extends object = FormValues> = Field<Values> | Shown<Values> | Title

export type Title = { title: Words }

/** A value that cannot be changed here. */
export type Shown<Values> = {
  label: Words
  value: ReactNode | ((entered: Partial<Values>) => ReactNode)
  when?: (entered: Partial<Values>) => unknown
}

export type Field<Values> = { [Name in keyof Values & string]-?: FieldOf<Values, Name> }[keyof Values & string]

type FieldOf<Values, Name extends keyof Values & string> = Control<NonNullable<Values[Name]>> & {
  name: Name
  /** Without one the hint names the field. */
  label?: Words
  /** Stands in the empty field, in place of "请输入…" and "请选择…". */
  hint?: Words
  /** Said when it is left empty: true for the hint. Without it, it may be. */
  missing?: Words | true
  /** What is wrong with a value; nothing when it is right. */
  wrong?: (value: NonNullable<Values[Name]>, entered: Partial<Values>) => Words | false | undefined
  /** The field is there only while this holds. */
  when?: (entered: Partial<Values>) => unknown
  /** Stands under the field. */
  note?: Words
}

/** What a value of this type can be entered with. */
type Control<Value> =
  | ([Value] extends [string] ? TextControl | LinesControl | CodeControl : never)
  | ([Value] extends [number] ? NumberControl | DayControl : never)
  | ([Value] extends [string | number] ? ChoiceControl<Value> : never)
  | ([Value] extends [readonly (infer Item extends string | number)[]] ? ChoicesControl<Item> : never)
  | ([Value] extends [boolean] ? { kind: 'switch' } : never)
  | ([Value] extends [Partial<RegionAddress>] ? RegionControl : never)
  | PicturesControl<Value>
  | OwnControl<Value>

/** One line. The kinds differ in keyboard, length and what the phone fills in. */
type TextControl = {
  kind?: TextKind
  unit?: Words
  input?: InputProps
  /** Stands before the text: the country that a number is of. */
  before?: ComponentType
  /** A captcha that only a code is asked for with: it is not checked again with the form. */
  isForCode?: boolean
}
export type TextKind = 'text' | 'phone' | 'password' | 'captcha'

/** Several lines, at most so many characters. */
type LinesControl = { kind: 'lines'; most?: number; rows?: number }

/** A code by text message. It is sent once what stands above it on its card is right, with those values and the captcha's `token`. */
type CodeControl = { kind: 'smsCode'; send: (entered: FormValues) => Promise<unknown> }

type NumberControl = { kind: 'number'; unit?: Words; input?: InputProps }

/** A day, as the milliseconds of its midnight. */
type DayControl = { kind: 'day'; first?: Date; last?: Date }

/** One of several, from a sheet; a long list can be searched. */
type ChoiceControl<Value extends string | number> = {
  kind: 'choice'
  options: Options<Value>
  searchHint?: Words
  /** Over the sheet, in place of the label. */
  sheetTitle?: Words
}

/** Several, from a sheet; a long list can be searched. */
type ChoicesControl<Value extends string | number> = { kind: 'choices'; options: Options<Value>; searchHint?: Words }

/** A region of the country, down to a level: province, city, county, street. `least`: one may stop at this level. */
type RegionControl = { kind: 'region'; level?: 1 | 2 | 3 | 4; least?: 1 | 2 | 3 }

/** `as` says how the record holds them. */
type PicturesControl<Value> = {
  [As in keyof PicturesAs]: Value extends PicturesAs[As] ? PicturesOptions & { kind: 'pictures'; as: As } : never
}[keyof PicturesAs]

/** A control of the page's own, which draws the whole row: a `ChosenRow`, or what else it likes in a `FormRow`. */
type OwnControl<Value> = { kind: 'own'; element: ComponentType<ControlProps<Value>> }

export type ControlProps<Value> = RowLabel & {
  value?: Value
  onChange: (value?: Value) => void
  hint: string
}

export type RowLabel = { label: string; isRequired?: boolean }
