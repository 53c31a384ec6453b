import type { ReactNode } from 'react'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { type Action, ActionRow } from '@/shared/cards/ActionRow'

type Props = {
  /** The accessibility label: the order number. */
  label?: string
  /** The shop, or the package. */
  title: ReactNode
  state?: string
  stateColor?: string
  /** The `OrderLine`s and the total. */
  children: ReactNode
  actions: readonly Action[]
}

/** An order or a package in a list. */
export const OrderCard = ({ label, title, state, stateColor, children, actions }: Props) => (
  <View style={styles.card} role="article" aria-label={label}>
    <View style={styles.header}>
      <View style={styles.title}>{typeof title === 'string' ? <Text style={styles.name}>{title}</Text> : title}</View>
      {!!state && <Text style={[styles.state, { color: stateColor }]}>{state}</Text>}
    </View>
    {children}
    <ActionRow actions={actions} />
  </View>
)

const styles = createStyle({
  card: { marginTop: 8, paddingHorizontal: 12, paddingBottom: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  header: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: texts.strong,
  state: { ...texts.body, color: '#f8a306' },
})
