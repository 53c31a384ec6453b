import { View } from 'react-native'
import { HorizontalScrollView } from '@/kit/HorizontalScrollView'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Icon } from '@/shared/pictures/Icon'

type Colors = { activeColor?: string; inactiveColor?: string; activeTxtColor?: string }

type Props = {
  steps?: readonly { title: string; description?: string | null }[]
  /** The index of the current step. If it is greater than the last index, all steps are done. */
  current?: number
  /** Shows numbers instead of dots. */
  useNumber?: boolean
  styleOptions?: Colors
}

/** A row of progress steps. */
export function Steps({ steps = [], current = 0, useNumber = false, styleOptions = {} }: Props) {
  const { activeColor = '#C62F2E', inactiveColor = '#999999', activeTxtColor = '#363533' } = styleOptions
  const isLong = steps.length >= 5
  const row = (
    <View style={[styles.row, isLong && { minWidth: 90 * steps.length }]}>
      {steps.map(({ title, description }, index) => {
        const color = index > current ? inactiveColor : activeColor
        const textColor = { color: index > current ? inactiveColor : activeTxtColor }
        return (
          <View key={index} style={styles.step}>
            {index > 0 && (
              <View style={styles.gap}>
                <View style={[styles.line, { backgroundColor: color }]} />
              </View>
            )}
            {index < current ? (
              <Icon type="effective" size={24} color={color} />
            ) : useNumber ? (
              <View style={[styles.disc, { borderColor: color }, index === current && { backgroundColor: color }]}>
                <Text style={[styles.number, { color: index === current ? 'white' : color }]}>{index + 1}</Text>
              </View>
            ) : (
              <Icon type="radio-selected" size={24} color={color} />
            )}
            <Text style={[styles.title, textColor]}>{title}</Text>
            {!!description && <Text style={[styles.description, textColor]}>{description}</Text>}
          </View>
        )
      })}
    </View>
  )
  return isLong ? (
    <HorizontalScrollView showsHorizontalScrollIndicator tabIndex={0} contentContainerStyle={styles.scrolled}>
      {row}
    </HorizontalScrollView>
  ) : (
    row
  )
}

const styles = createStyle({
  scrolled: { minWidth: '100%' },
  row: { width: '100%', flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center' },
  /** The line from the middle of the previous step to the middle of this one, minus their marks. */
  gap: { position: 'absolute', top: 12, right: '50%', width: '100%', paddingHorizontal: 16 },
  line: { height: 1 },
  disc: { width: 24, height: 24, borderRadius: 12, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 12, lineHeight: 16 },
  title: { marginTop: 4, fontSize: 12, lineHeight: 16, textAlign: 'center' },
  description: { fontSize: 10, lineHeight: 16, textAlign: 'center' },
})
