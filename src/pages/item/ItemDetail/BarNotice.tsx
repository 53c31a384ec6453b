import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = {
  children: string
  /** Makes the strip a button that resolves the problem. */
  onPress?: () => void
}

/** Strip above the action bar that explains why its buttons are disabled. */
export const BarNotice = ({ children, onPress }: Props) => (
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
