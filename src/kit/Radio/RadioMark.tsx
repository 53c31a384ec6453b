import { Icon } from '@/kit/Icon'
import { createStyle } from '@/kit/style'

type Props = {
  checked: boolean
  checkedIconColor?: string
  unCheckIconColor?: string
  iconSize?: number
  styles?: typeof radioStyles
}

/** The mark of a radio button. Use it alone inside something that is pressed as a whole. */
export function RadioMark({ checked, checkedIconColor, unCheckIconColor, iconSize = 20, styles = radioStyles }: Props) {
  return checked ? (
    <Icon type="single-choice" size={iconSize} color={checkedIconColor ?? styles.checkedColor.color} />
  ) : (
    <Icon type="not-selected" size={iconSize} color={unCheckIconColor ?? styles.unCheckedColor.color} />
  )
}

export const radioStyles = createStyle({
  container: { flexDirection: 'row' },
  wrapper: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: '$radio_wrap_margin_horizontal' },
  disabledWrapper: { opacity: '$radio_opacity_disabled' },
  radioItemContent: { color: '$radio_item_font_color', fontSize: '$radio_item_font_size' },
  checkedColor: { color: '$color_primary' },
  unCheckedColor: { color: '$radio_unChecked_color' },
})
