import type { ReactNode } from 'react'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = {
  title: string
  /** When to use the component. */
  use?: string
  /** Whether to show it on the background of a page. */
  onPage?: boolean
  children: ReactNode
}

/** A component with its name. */
export function Section({ title, use, onPage, children }: Props) {
  return (
    <View role="region" aria-label={title} style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {use && <Text style={styles.report}>{use}</Text>}
      {onPage ? <View style={styles.page}>{children}</View> : children}
    </View>
  )
}

/** States of a component side by side. */
export function Row({ children }: { children: ReactNode }) {
  return <View style={styles.row}>{children}</View>
}

/** The last value that a component has reported. */
export function Report({ children }: { children: ReactNode }) {
  return (
    <Text role="status" style={styles.report}>
      {children}
    </Text>
  )
}

const styles = createStyle({
  section: { marginBottom: 12, padding: 12, gap: 12, borderRadius: 8, backgroundColor: '$white' },
  page: { marginHorizontal: -12, marginBottom: -12, paddingBottom: 12, backgroundColor: '$colorBackground' },
  title: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: '$colorText' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  report: { fontSize: 12, lineHeight: 16, color: '$colorTextNote' },
})
