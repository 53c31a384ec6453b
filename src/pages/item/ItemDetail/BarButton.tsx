import { use } from 'react'
import { Button, type ButtonProps } from '@/kit/Button'
import { ScreenWidth } from '@/kit/screen'
import { createStyle } from '@/kit/style'

type Props = Pick<ButtonProps, 'disabled' | 'loading' | 'onPress' | 'children'> & {
  /** The lesser of two. */
  outlined?: boolean
  /** It has the row to itself. */
  isAlone?: boolean
}

/** One of the round buttons that share the foot of the page or of its sheet. */
export const BarButton = ({ outlined, isAlone, disabled, ...props }: Props) => (
  <Button
    {...props}
    type="primary"
    disabled={disabled}
    style={[styles.button, outlined && styles.outlined, disabled && styles.disabled]}
    textStyle={[
      { fontSize: isAlone ? 16 : use(ScreenWidth) < 350 ? 12 : 14 },
      outlined && styles.outlinedText,
      disabled && styles.disabledText,
    ]}
  />
)

const styles = createStyle({
  button: { flex: 1, height: 40, paddingHorizontal: 4, borderRadius: 20 },
  outlined: { borderColor: '$primaryColor', backgroundColor: '$white' },
  disabled: { borderColor: '$colorTextPlaceholder', backgroundColor: '$colorTextPlaceholder' },
  outlinedText: { color: '$primaryColor' },
  disabledText: { color: '$white' },
})
