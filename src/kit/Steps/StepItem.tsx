import { isValidElement, type ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Icon, type IconProps } from '@/kit/Icon'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'

type Status = 'finish' | 'skip' | 'process' | 'error' | 'wait'

export type StepItemProps = {
  status?: Status
  title?: ReactNode
  description?: ReactNode
  /** Replaces the default icon of the status. */
  icon?: ReactNode
  /** Renders the icon. Lines and texts then have no status colours. */
  renderIcon?: (finished: boolean, skipped: boolean, inProcess: boolean, waiting: boolean, failed: boolean) => ReactNode
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
  /** Set by `Steps`. */
  direction?: 'horizontal' | 'vertical'
  current?: number
  index?: number
  length?: number
  nextStatus?: Status
}

/** One step: its icon between two lines, its title and its description. */
export function StepItem({ status, title, description, renderIcon, current, index = 0, length = 1, ...props }: StepItemProps) {
  const styles = overrideStyles(sheet, props.styles)
  const isVertical = props.direction === 'vertical'
  const is: Record<Status, boolean> = {
    finish: status === 'finish' || (current !== undefined && index < current),
    skip: status === 'skip',
    process: status === 'process' || index === current,
    error: status === 'error',
    wait: status === 'wait' || (current !== undefined && index > current),
  }
  // Several states may apply at once. Later ones override the styles of earlier ones.
  const states = renderIcon ? [] : order.filter(state => is[state])
  const look = states.at(-1)
  const icon =
    props.icon ??
    (renderIcon ? renderIcon(is.finish, is.skip, is.process, is.wait, is.error) : look && <Icon size={20} {...icons[look]} />)

  const line = isVertical ? styles.v_line : styles.h_line
  const before = [line, states.map(state => styles[`${state}TopLine`]), index === 0 && hidden]
  const after = [
    line,
    states.map(state => styles[`${state}BottomLine`]),
    !renderIcon && props.nextStatus === 'wait' && styles.waitBottomLine,
    index === length - 1 && hidden,
  ]
  const texts = (
    <View style={isVertical ? styles.v_descWrap : styles.h_descWrap}>
      {isText(title) ? (
        <Text
          numberOfLines={isVertical ? undefined : 1}
          style={[styles.title, isVertical ? styles.v_title : styles.h_title, states.map(state => styles[`${state}Title`])]}
        >
          {title}
        </Text>
      ) : (
        title
      )}
      {isText(description) ? (
        <Text
          numberOfLines={isVertical ? undefined : 1}
          style={[styles.desc, isVertical ? styles.v_desc : styles.h_desc, states.map(state => styles[`${state}Desc`])]}
        >
          {description}
        </Text>
      ) : (
        description
      )}
    </View>
  )

  if (isVertical) {
    return (
      <View style={styles.v_step}>
        <View style={styles.v_track}>
          <View style={styles.iconWrap}>{icon}</View>
          <View style={after} />
        </View>
        {texts}
      </View>
    )
  }
  return (
    <View style={length > 4 ? [styles.h_fixedStep, props.style] : [props.style, styles.h_step]}>
      <View style={styles.h_track}>
        <View style={before} />
        <View style={styles.iconWrap}>{icon}</View>
        <View style={after} />
      </View>
      {texts}
    </View>
  )
}

const order: Status[] = ['finish', 'skip', 'process', 'error', 'wait']

const icons: Record<Status, Pick<IconProps, 'type' | 'color'>> = {
  finish: { type: 'complete', color: '#CC342C' },
  skip: { type: 'jump-overt', color: '#CC342C' },
  process: { type: 'single-choice', color: '#CC342C' },
  error: { type: 'error', color: ['#DF3409', '#ffffff'] },
  wait: { type: 'single-choice', color: '#F0F0F0' },
}

const isText = (content: ReactNode) => content != null && !isValidElement(content)

const hidden = { opacity: 0 }

const sheet = createStyle({
  h_step: { flex: 1 },
  h_fixedStep: { width: 72 },
  h_track: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  v_step: { flexDirection: 'row' },
  v_track: { alignItems: 'center' },
  iconWrap: {
    width: '$step_icon_wrap_size',
    height: '$step_icon_wrap_size',
    alignItems: 'center',
    justifyContent: 'center',
  },
  h_line: { flex: 1, height: '$step_line_height_h', backgroundColor: '$step_line_background_color' },
  v_line: { flex: 1, minHeight: 15, width: '$step_line_width_v', backgroundColor: '$step_line_background_color' },
  finishTopLine: { backgroundColor: '$color_primary' },
  finishBottomLine: { backgroundColor: '$color_primary' },
  skipTopLine: { backgroundColor: '$color_primary' },
  skipBottomLine: { backgroundColor: '$color_primary' },
  processTopLine: { backgroundColor: '$color_primary' },
  processBottomLine: { backgroundColor: '$color_primary' },
  errorTopLine: { backgroundColor: '$color_primary' },
  errorBottomLine: { backgroundColor: '$color_primary' },
  waitTopLine: { backgroundColor: '$step_wait_top_line_bg_color' },
  waitBottomLine: { backgroundColor: '$step_wait_bottom_line_bg_color' },
  h_descWrap: { alignItems: 'center', marginBottom: 10 },
  // The theme variable includes the icon, which is 24 wide.
  v_descWrap: { flex: 1, marginLeft: '$step_desc_wrap_margin_left - 24', marginBottom: 10 },
  title: { fontSize: '$step_title_font_size', color: '$step_title_text_color' },
  h_title: { textAlign: 'center' },
  v_title: { lineHeight: 24 },
  finishTitle: {},
  skipTitle: {},
  processTitle: { color: '$color_primary' },
  errorTitle: { color: '$step_error_title_text_color' },
  waitTitle: { color: '$step_wait_title_text_color' },
  desc: { fontSize: '$step_desc_font_size', color: '$step_desc_text_color' },
  h_desc: { textAlign: 'center' },
  v_desc: {},
  finishDesc: {},
  skipDesc: {},
  processDesc: { color: '$color_primary' },
  errorDesc: { color: '$step_error_desc_text_color' },
  waitDesc: {},
})
