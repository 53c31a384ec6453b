import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'

export type Fact<T> = {
  label: string
  value: (record: T) => string | number | undefined
  /** Shows the line only if this is truthy. */
  when?: (record: T) => unknown
}

/** Small lines with a label and a value, which may be long. Shows "-" if the value is missing or 0. */
export const Facts = <T,>({ of: facts, record }: { of: readonly Fact<T>[]; record: T }) =>
  facts
    .filter(({ when }) => !when || when(record))
    .map(({ label, value }) => (
      <View key={label} style={styles.line}>
        <Text style={styles.label}>{`${label}: `}</Text>
        <Text style={styles.value}>{value(record) || '-'}</Text>
      </View>
    ))

const styles = createStyle({
  line: { flexDirection: 'row' },
  label: { ...texts.note, flexShrink: 0 },
  value: { ...texts.detail, flex: 1 },
})
