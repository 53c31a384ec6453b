import { useState } from 'react'
import { type PickerValue, sameValues } from './Picker/pickerOptions'

/** Returns the same array as long as the values are equal, so that an inline array does not count as a change. */
export function useStableValues(values?: readonly PickerValue[]) {
  const [kept, keep] = useState(values)
  if (kept === values || (kept && values && sameValues(kept, values))) return kept
  keep(values)
  return values
}
