import { clearEntries, commonData } from '@/core/commonData'
import { stringOrEmpty } from '@/shared/page/readJson'
import { round } from '@/vocabulary/formatPrice'
import { ratioOf, type Unit, type UnitConversion } from '@/vocabulary/itemArithmetic'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** Result of the conversion page in sale units, for the previous page. */
    convertedQuantity: number
  }
}

/** Returns the confirmed quantity once, and clears it. */
export function getConvertValue() {
  const { convertedQuantity } = commonData()
  clearEntries(['convertedQuantity'])
  return convertedQuantity
}

export type ItemConversion = UnitConversion & { id: number }

/** The units to convert from, with the number of sale units in each. */
export function unitsToConvert(conversions: readonly ItemConversion[], saleUnit: Unit) {
  const isSaleUnit = ({ currentUnit }: UnitConversion) => currentUnit?.id === saleUnit.id
  const base = ratioOf(conversions.find(isSaleUnit) ?? {})
  return conversions
    .filter(conversion => !isSaleUnit(conversion))
    .map(conversion => ({
      value: String(conversion.id),
      label: stringOrEmpty(conversion.currentUnit?.unitName),
      factor: ratioOf(conversion) / base,
    }))
}

/** Rounds to whole sale units. Returns undefined while the unit or the quantity is missing. */
export const convert = (quantity: number | undefined, unit?: { factor: number }) =>
  quantity === undefined || !unit ? undefined : round(quantity * unit.factor)
