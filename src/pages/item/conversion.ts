import { commonData, forget } from '@/core/commonData'
import { textIn } from '@/shared/page/readJson'
import { round } from '@/vocabulary/formatPrice'
import { ratioOf, type Unit, type UnitConversion } from '@/vocabulary/itemArithmetic'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** Sale units that the conversion page has worked out for the page before it. */
    convertedQuantity: number
  }
}

/** What was confirmed on the conversion page; only once. */
export function getConvertValue() {
  const { convertedQuantity } = commonData()
  forget(['convertedQuantity'])
  return convertedQuantity
}

export type ItemConversion = UnitConversion & { id: number }

/** The units to convert from, and how many sale units each of them makes. */
export function unitsToConvert(conversions: readonly ItemConversion[], saleUnit: Unit) {
  const isSaleUnit = ({ currentUnit }: UnitConversion) => currentUnit?.id === saleUnit.id
  const base = ratioOf(conversions.find(isSaleUnit) ?? {})
  return conversions
    .filter(conversion => !isSaleUnit(conversion))
    .map(conversion => ({
      value: String(conversion.id),
      label: textIn(conversion.currentUnit?.unitName),
      factor: ratioOf(conversion) / base,
    }))
}

/** Whole sale units; nothing while a unit or a quantity is missing. */
export const convert = (quantity: number | undefined, unit?: { factor: number }) =>
  quantity === undefined || !unit ? undefined : round(quantity * unit.factor)
