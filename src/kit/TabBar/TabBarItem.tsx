import { cloneElement, isValidElement, type ReactNode, use } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Badge } from '@/kit/Badge'
import { createContext } from '@/kit/createContext'
import { Icon, type IconProps } from '@/kit/Icon'
import { Image } from '@/kit/Image'
import type { ImageSource } from '@/kit/imageProps'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

export type TabBarItemProps = {
  title?: string
  /** An element or an image. A kit icon gets the colour of the item. */
  icon?: ReactNode | ImageSource
  selectedIcon?: ReactNode | ImageSource
  selected?: boolean
  badge?: string | number
  dot?: boolean
  dotColor?: string
  /** Shows the item as a raised, round button. */
  rudder?: boolean
  onPress?: () => void
  iconStyle?: StyleProp<ViewStyle>
  /** The pane shown while the item is selected. */
  children?: ReactNode
}

export const TabColours = createContext({ tintColor: '#CC342C', unselectedTintColor: '#6E6E6E' })

export function TabBarItem({
  title,
  selected = false,
  badge,
  dot,
  dotColor,
  rudder,
  onPress,
  iconStyle,
  ...props
}: TabBarItemProps) {
  const colours = use(TabColours)
  const color = selected ? colours.tintColor : colours.unselectedTintColor
  const picture = (selected && props.selectedIcon) || props.icon
  const icon = isSource(picture) ? (
    <Image source={picture} style={[styles.picture, iconStyle]} />
  ) : isValidElement<IconProps>(picture) && picture.type === Icon ? (
    cloneElement(picture, { color, ...picture.props })
  ) : (
    picture
  )

  return (
    <Pressable accessibilityRole="tab" aria-selected={selected} label={title} style={styles.item} onPress={onPress}>
      {rudder ? (
        <View style={styles.rudder}>
          <View style={styles.rudderCover} />
          {icon}
        </View>
      ) : (
        <View style={styles.column}>
          <Badge text={badge} dot={dot} dotColor={dotColor}>
            {icon}
          </Badge>
          <Text style={[styles.title, { color }]}>{title}</Text>
        </View>
      )}
    </Pressable>
  )
}

const isSource = (picture: TabBarItemProps['icon']): picture is Exclude<ImageSource, null> =>
  typeof picture === 'number' || (typeof picture === 'object' && picture !== null && 'uri' in picture)

const styles = createStyle({
  item: { flex: 1, alignItems: 'center' },
  column: { alignItems: 'center', justifyContent: 'center', paddingVertical: 6 },
  picture: { width: 24, height: 24 },
  title: { marginTop: 2, fontSize: 10, lineHeight: 12 },
  rudder: {
    marginTop: -18,
    width: 61,
    height: 61,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30.5,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#f3f3f5',
    backgroundColor: '$white',
  },
  rudderCover: { position: 'absolute', top: 17.5, left: -1, width: 62, height: 60, backgroundColor: '$white' },
})
