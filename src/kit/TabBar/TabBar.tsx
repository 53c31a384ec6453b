import { Children, isValidElement, type ReactElement, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'
import { TabBarItem, type TabBarItemProps, TabColours } from './TabBarItem'

type Props = {
  /** `TabBar.Item` elements, in the order of the bar. */
  children?: ReactNode
  barTintColor?: string
  tintColor?: string
  unselectedTintColor?: string
  styles?: StyleOverrides<typeof sheet>
}

/** A tab bar below the pane of the selected item. The parent controls which item is selected. */
export function TabBar({
  children,
  barTintColor = 'white',
  tintColor = '#CC342C',
  unselectedTintColor = '#6E6E6E',
  ...props
}: Props) {
  const styles = overrideStyles(sheet, props.styles)
  const { bottom: paddingBottom } = useInsets()
  const items = Children.toArray(children).filter(isItem)
  const selected = items.findLast(item => item.props.selected) ?? items[0]
  return (
    <View style={[styles.container, { backgroundColor: barTintColor, paddingBottom }]}>
      <View style={styles.content}>
        {selected && (
          <View key={selected.key} style={styles.pane}>
            {selected.props.children}
          </View>
        )}
      </View>
      <View style={styles.bar} accessibilityRole="tablist">
        <TabColours value={{ tintColor, unselectedTintColor }}>{items}</TabColours>
      </View>
    </View>
  )
}

TabBar.Item = TabBarItem

const isItem = (child: ReactNode): child is ReactElement<TabBarItemProps> => isValidElement(child)

const sheet = createStyle({
  container: { flex: 1 },
  content: { flex: 1 },
  pane: { ...StyleSheet.absoluteFill, backgroundColor: '$white' },
  bar: { flexDirection: 'row', height: 50, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: '#f3f3f5' },
})
