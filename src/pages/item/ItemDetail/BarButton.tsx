import { Dimensions } from 'react-native'
import { Button, type ButtonProps } from '@/kit/Button'
import { createStyle } from '@/kit/style'

type Props = Pick<ButtonProps, 'disabled' | 'loading' | 'onPress' | 'children'> & {
  /** The lesser of two. */
  outlined?: boolean
}

/** One of the round buttons that share the foot of the page or of its sheet. */
export const BarButton = ({ outlined, disabled, ...props }: Props) => (
  <Button
    {...props}
    type="primary"
    disabled={disabled}
    style={[styles.button, outlined && styles.outlined, disabled && styles.disabled]}
    textStyle={[styles.text, outlined && styles.outlinedText, disabled && styles.disabledText]}
  />
)

const styles = createStyle({
  button: { flex: 1, height: 40, paddingHorizontal: 4, borderRadius: 20 },
  outlined: { borderColor: '$primaryColor', backgroundColor: '$white' },
  disabled: { borderColor: '$colorTextPlaceholder', backgroundColor: '$colorTextPlaceholder' },
  text: { fontSize: Dimensions.get('window').width < 350 ? 12 : 14 },
  outlinedText: { color: '$primaryColor' },
  disabledText: { color: '$white' },
})
