import { isValidElement } from 'react'
import { View } from 'react-native'
import { ListItem, type ListItemProps } from '@/kit/List/ListItem'
import { createStyle, overrideStyles } from '@/kit/style'
import { Text } from '@/kit/Text'
import { RadioMark, radioStyles } from './RadioMark'
import type { RadioProps } from './radioProps'
import { useRadio } from './useRadio'

type Props<T> = RadioProps<T> & { listItemProps?: ListItemProps }

/** A radio button as a list row, with its mark at the start or the end. */
export function RadioItem<T>({ position = 'right', disabled = false, children, listItemProps, ...props }: Props<T>) {
  const { checked, choose } = useRadio({ ...props, disabled, children })
  const styles = overrideStyles(radioStyles, props.styles)
  const mark = (
    <View style={[styles.wrapper, position === 'left' ? own.before : own.after, disabled && styles.disabledWrapper]}>
      <RadioMark {...props} checked={checked} styles={styles} />
    </View>
  )
  return (
    <ListItem
      {...listItemProps}
      accessibilityRole="radio"
      label={props.label}
      aria-checked={checked}
      aria-disabled={disabled}
      style={props.style}
      thumb={position === 'left' ? mark : listItemProps?.thumb}
      extra={position === 'right' ? mark : listItemProps?.extra}
      onPress={choose}
    >
      {isValidElement(children) ? (
        <View style={own.rest}>{children}</View>
      ) : (
        <Text numberOfLines={3} style={[styles.radioItemContent, disabled && styles.disabledWrapper, props.textStyle]}>
          {children}
        </Text>
      )}
    </ListItem>
  )
}

const own = createStyle({ before: { marginRight: 12 }, after: { marginLeft: 12 }, rest: { flex: 1 } })
