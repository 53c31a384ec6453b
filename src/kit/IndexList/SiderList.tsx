import { View } from 'react-native'
import { boxNone } from '@/kit/boxNone'
import { Pressable } from '@/kit/Pressable'
import { overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { indexListStyles } from './indexListStyles'

type Props = {
  sections: { title: string }[]
  /** Index of the highlighted letter, or -1 for none. */
  active?: number
  onItemPress?: (index: number) => void
  styles?: StyleOverrides<typeof indexListStyles>
}

/** The column of letters at the edge of a list. */
export function SiderList({ sections, active = -1, onItemPress, ...props }: Props) {
  const styles = overrideStyles(indexListStyles, props.styles)
  return (
    <View style={[styles.sider, boxNone]}>
      {sections.map(({ title }, index) => (
        <Pressable
          key={index}
          aria-current={index === active || undefined}
          neighbours={['top', 'bottom']}
          style={styles.letter}
          onPress={() => onItemPress?.(index)}
        >
          <View style={index === active ? styles.selectedView : styles.normalView}>
            <Text style={index === active ? styles.letterSelected : styles.letterSider}>{title}</Text>
          </View>
        </Pressable>
      ))}
    </View>
  )
}
