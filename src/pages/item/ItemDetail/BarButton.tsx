import { use } from 'react'
import { Button, type ButtonProps } from '@/kit/Button'
import { ScreenWidth } from '@/kit/screen'
import { createStyle } from '@/kit/style'

type Props = Pick<ButtonProps, 'disabled' | 'loading' | 'onPress' | 'children'> & {
  /** Secondary style. */
  outlined?: boolean
  /** The only button of its row. */
  isAlone?: boolean
}

/** Round button in the action bar of the page or of its sheet. */
export const BarButton = ({ outlined, isAlone, disabled, ...props }: Props) => (
  <Button
    {...props}
    type={outlined ? 'secondary' : 'primary'}
    disabled={disabled}
    style={[styles.button, disabled && styles.disabled]}
    textStyle={[{ fontSize: isAlone ? 16 : use(ScreenWidth) < 350 ? 12 : 14 }, disabled && styles.disabledText]}
  />
)

const styles = createStyle({
  button: { flex: 1, height: 40, paddingHorizontal: 4, borderRadius: 20 },
  disabled: { borderColor: '$colorTextPlaceholder', backgroundColor: '$colorTextPlaceholder' },
  disabledText: { color: '$white' },
})
