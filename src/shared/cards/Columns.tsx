import type { ReactNode } from 'react'
import { View } from 'react-native'
import { type Translatable, useTranslate } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'

export type Column<T> = {
  label: Translatable
  value: (record: T) => ReactNode
  /** Relative width; 1 by default. */
  share?: number
}

/** Labelled values in columns: `<RecordCard …><Columns of={columns} record={order} /></RecordCard>`. */
export function Columns<T>({ of: columns, record }: { of: readonly Column<T>[]; record: T }) {
  const translate = useTranslate()
  return (
    <View style={styles.row}>
      {columns.map(({ label, value, share = 1 }) => (
        <View key={translate(label)} style={[styles.column, { flex: share }]}>
          <Text style={texts.note}>{translate(label)}</Text>
          <Text style={styles.value}>{value(record) || '-'}</Text>
        </View>
      ))}
    </View>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', gap: 8, paddingVertical: 6 },
  column: { gap: 4 },
  value: { ...texts.detail, color: '$colorText' },
})
