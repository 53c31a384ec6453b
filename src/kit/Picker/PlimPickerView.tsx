import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { useStableValues } from '@/kit/useStableValues'
import { useSyncedState } from '@/kit/useSyncedState'
import { columnsOf, completeValues, type PickerSource, type PickerValue } from './pickerOptions'
import { Wheel, wheelHeight } from './Wheel'

type Props = PickerSource & {
  /** The selected values. The wheels keep the user's choice until this changes. */
  value?: readonly PickerValue[]
  /** Called with the values of all wheels whenever one of them is turned. */
  onChange?: (values: PickerValue[]) => void
  /** Accessible name. */
  label?: string
}

/** Wheels side by side, one for each column or level of the options. */
export function PlimPickerView({ value, onChange, label, ...source }: Props) {
  const [turned, turn] = useSyncedState(useStableValues(value))
  const values = completeValues(source, turned)

  const change = (column: number, next: PickerValue) => {
    const after = source.cascader ? [] : values.slice(column + 1)
    const all = completeValues(source, [...values.slice(0, column), next, ...after])
    turn(all)
    onChange?.(all)
  }

  return (
    <View style={styles.wheels}>
      {columnsOf(source, values).map((choices, column) => (
        <Wheel
          // Remounts a wheel when its rows are replaced.
          key={`${column} ${source.cascader ? values.slice(0, column).join() : choices[0]?.label}`}
          label={label}
          labels={choices.map(choice => choice.label)}
          index={choices.findIndex(choice => choice.value === values[column])}
          onChange={row => {
            const choice = choices[row]
            if (choice) change(column, choice.value)
          }}
        />
      ))}
    </View>
  )
}

const styles = createStyle({
  wheels: { flexDirection: 'row', height: wheelHeight, paddingHorizontal: 12, backgroundColor: '$fill_base' },
})
