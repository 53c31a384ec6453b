import { useState } from 'react'
import { type PickerValue, sameValues } from './Picker/pickerOptions'

/** The same list for as long as it holds the same values, so that a list written in place counts as unchanged. */
export function useSameValues(values?: readonly PickerValue[]) {
  const [kept, keep] = useState(values)
  if (kept === values || (kept && values && sameValues(kept, values))) return kept
  keep(values)
  return values
}
