import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { useFollowed } from '@/kit/useFollowed'
import { useSameValues } from '@/kit/useSameValues'
import { columnsOf, completeValues, type PickerSource, type PickerValue } from './pickerOptions'
import { Wheel, wheelHeight } from './Wheel'

type Props = PickerSource & {
  /** What the wheels stand on. They stay where the user leaves them until this changes. */
  value?: readonly PickerValue[]
  /** Receives the complete new values each time a wheel is turned. */
  onChange?: (values: PickerValue[]) => void
  /** Its name for screen readers. */
  label?: string
}

/** Wheels side by side, one for each column or level of the options. */
export function PlimPickerView({ value, onChange, label, ...source }: Props) {
  const [turned, turn] = useFollowed(useSameValues(value))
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
          // A wheel that begins with other rows is another wheel.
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
