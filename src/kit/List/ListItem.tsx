import { isValidElement, type ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { CommonImage } from '@/kit/CommonImage'
import { Icon, type IconProps } from '@/kit/Icon'
import { Pressable, type PressableProps } from '@/kit/Pressable'
import { overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { listStyles } from './listStyles'

export type ListItemProps = Omit<PressableProps, 'children' | 'style' | 'pressedStyle'> & {
  /** The main content: a text, an element, or several of both. */
  children?: ReactNode
  /** An image URL or an element at the start of the row. */
  thumb?: ReactNode
  /** Shown at the end of the row, before the arrow. */
  extra?: ReactNode
  /** "empty" reserves the space of an arrow. */
  arrow?: 'horizontal' | 'down' | 'up' | 'empty' | ''
  arrowIconProps?: Partial<IconProps>
  multipleLine?: boolean
  /** Lets texts wrap instead of cutting them to one line. */
  wrap?: boolean
  align?: 'top' | 'middle' | 'bottom'
  /** Removes the pressed style. `onPress` is still called. */
  disabled?: boolean
  extraStyle?: StyleProp<TextStyle>
  lineWrapStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof listStyles>
}

export function ListItem({
  children,
  thumb,
  extra,
  arrow,
  arrowIconProps,
  multipleLine = false,
  wrap = false,
  align,
  disabled = false,
  extraStyle,
  lineWrapStyle,
  style,
  styles: overrides,
  ...press
}: ListItemProps) {
  const styles = overrideStyles(listStyles, overrides)
  const oneLine = wrap ? undefined : 1
  const arrowIcon = arrow && arrows[arrow]

  const row = (
    <>
      {typeof thumb === 'string' && thumb !== '' ? (
        <CommonImage source={{ uri: thumb }} style={[styles.Thumb, multipleLine && styles.multipleThumb]} testID="item-thumb" />
      ) : (
        thumb
      )}
      <View
        style={[
          styles.Line,
          lineWrapStyle,
          multipleLine && styles.multipleLine,
          multipleLine && align && { alignItems: alignments[align] },
        ]}
        testID="item-line-style"
      >
        <View style={styles.column}>
          {(Array.isArray(children) ? children : [children]).map((child, index, { length }) =>
            isText(child) ? (
              <Text
                key={`${index}-children`}
                style={styles.Content}
                numberOfLines={length === 1 && multipleLine ? undefined : oneLine}
                testID="item-wrap-default"
              >
                {child}
              </Text>
            ) : (
              child
            ),
          )}
        </View>
        {isText(extra) && extra !== 0 ? (
          <Text style={[styles.Extra, extraStyle]} numberOfLines={oneLine} testID="item-extra-extra">
            {extra}
          </Text>
        ) : (
          isValidElement(extra) && extra
        )}
        {arrowIcon ? (
          <Icon
            size={16}
            color={styles.Arrow.color}
            {...arrowIconProps}
            type={arrowIcon}
            style={[arrowIconProps?.style, styles.Arrow]}
            testID={`item-arrow-${arrow}`}
          />
        ) : (
          arrow && <View style={styles.Arrow} />
        )}
      </View>
    </>
  )

  if (!press.onPress && !press.onLongPress && !press.onPressIn && !press.onPressOut) {
    return (
      <View style={[styles.Item, style]} testID={press.testID ?? 'item-touchable'}>
        {row}
      </View>
    )
  }
  return (
    <Pressable
      onLongPress={ignore}
      testID="item-touchable"
      {...press}
      style={[styles.Item, style]}
      pressedStyle={disabled ? null : [styles.underlayColor, held]}
    >
      {row}
    </Pressable>
  )
}

ListItem.Brief = function Brief({
  children,
  wrap,
  style,
}: {
  children?: ReactNode
  wrap?: boolean
  style?: StyleProp<TextStyle>
}) {
  return (
    <View style={listStyles.Brief}>
      <Text style={[listStyles.BriefText, style]} numberOfLines={wrap ? undefined : 1} testID="brief-text">
        {children}
      </Text>
    </View>
  )
}

const isText = (content: ReactNode) => typeof content === 'number' || (typeof content === 'string' && content !== '')

/** Without a handler for long presses, a long press would call `onPress`. */
const ignore = () => {}

const held = { opacity: 0.5 }
const alignments = { top: 'flex-start', middle: 'center', bottom: 'flex-end' } as const
const arrows = { horizontal: 'right', down: 'down', up: 'up', empty: undefined } as const
