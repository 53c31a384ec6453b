import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = {
  children: string
  /** What can be done about it. */
  onPress?: () => void
}

/** A strip over the bar: why its buttons are grey. */
export const BarReason = ({ children, onPress }: Props) => (
  <Text style={styles.reason} accessibilityRole={onPress && 'button'} onPress={onPress}>
    {children}
  </Text>
)

const styles = createStyle({
  reason: {
    position: 'absolute',
    bottom: '100%',
    left: 0,
    right: 0,
    textAlign: 'center',
    fontSize: 12,
    lineHeight: 24,
    color: '$white',
    backgroundColor: 'rgba(0, 0, 0, .5)',
  },
})
