import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { Icon, type IconName } from '@/kit/Icon'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { useSyncedState } from '@/kit/useSyncedState'

type Props = {
  value?: number
  /** The number of stars. */
  length?: number
  allowHalf?: boolean
  disabled?: boolean
  size?: number
  /** The style of each star. */
  style?: StyleProp<TextStyle>
  onChange?: (value: number) => void
}

/** A star rating, read-only if `disabled`. */
export function Rate({ value = 0, length = 5, allowHalf = true, disabled = false, size = 18, style, onChange }: Props) {
  const [score, setScore] = useSyncedState(value)
  const choose = (next: number) => {
    if (next === score) return
    setScore(next)
    onChange?.(next)
  }
  return (
    <View
      collapsable={false}
      style={[styles.row, disabled && styles.disabled]}
      accessibilityRole="radiogroup"
      accessibilityLabel={`评分 ${score}`}
    >
      {Array.from({ length }, (_, index) => (
        <View key={index}>
          <Icon type={starOf(score, index, allowHalf)} size={size} color="#FEAB00" style={style} />
          <View style={styles.halves}>
            {(allowHalf ? [index + 0.5, index + 1] : [index + 1]).map(next => (
              <Pressable
                key={next}
                accessibilityRole="radio"
                aria-checked={next === score}
                label={`${next}星`}
                disabled={disabled}
                neighbours={['left', 'right']}
                style={styles.half}
                onPress={() => choose(next)}
              />
            ))}
          </View>
        </View>
      ))}
    </View>
  )
}

function starOf(score: number, index: number, allowHalf: boolean): IconName {
  if (allowHalf && score - index === 0.5) return 'score-halffill'
  return index < score ? 'score-fill' : 'collection'
}

const styles = createStyle({
  row: { flexDirection: 'row' },
  disabled: { opacity: 0.5 },
  halves: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  half: { flex: 1 },
})
