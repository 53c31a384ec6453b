import type { ReactNode } from 'react'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

/** One component of the kit under its name. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View role="region" aria-label={title} style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  )
}

/** States of a component side by side. */
export function Row({ children }: { children: ReactNode }) {
  return <View style={styles.row}>{children}</View>
}

/** What a component has reported last. */
export function Report({ children }: { children: ReactNode }) {
  return (
    <Text role="status" style={styles.report}>
      {children}
    </Text>
  )
}

const styles = createStyle({
  section: { marginBottom: 12, padding: 12, gap: 12, borderRadius: 8, backgroundColor: '$white' },
  title: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: '$colorText' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  report: { fontSize: 12, lineHeight: 16, color: '$colorTextNote' },
})
