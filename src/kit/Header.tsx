import { isValidElement, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Icon } from './Icon'
import { Pressable } from './Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

type Props = {
  /** `true` shows the default back button; an element replaces it. */
  backIcon?: ReactNode
  onBack?: () => void
  /** `color` sets the icon's colour. */
  backIconStyle?: StyleProp<TextStyle>
  title?: ReactNode
  /** Shown below the title, if that is a string. */
  subTitle?: string
  titleTextStyle?: StyleProp<TextStyle>
  /** An element after the title, which positions itself. */
  extra?: ReactNode
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** The title bar of a panel. */
export function Header({ backIcon, onBack, title, subTitle, extra, ...props }: Props) {
  const styles = overrideStyles(sheet, props.styles)
  const { color = '#6E6E6E', ...backIconStyle } = StyleSheet.flatten(props.backIconStyle) ?? {}
  return (
    <View style={[styles.hearderWrap, props.style]}>
      {backIcon === true ? (
        <Pressable label="返回" style={styles.backIconWrap} onPress={onBack}>
          <Icon type="left" size={24} color={color} style={backIconStyle} />
        </Pressable>
      ) : (
        isValidElement(backIcon) && backIcon
      )}
      {typeof title === 'string' ? (
        <View style={styles.titleWrap}>
          <Text accessibilityRole="header" numberOfLines={1} style={[styles.titleText, props.titleTextStyle]}>
            {title}
          </Text>
          {subTitle !== undefined && <Text style={styles.subTitleText}>{subTitle}</Text>}
        </View>
      ) : (
        isValidElement(title) && title
      )}
      {isValidElement(extra) && extra}
    </View>
  )
}

const sheet = createStyle({
  hearderWrap: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    backgroundColor: '$white',
  },
  backIconWrap: { position: 'absolute', left: 12, top: 10 },
  titleWrap: { flexShrink: 1, marginHorizontal: 32, alignItems: 'center', justifyContent: 'center' },
  titleText: { fontWeight: 'bold', textAlign: 'center', fontSize: 16, lineHeight: 24, color: '$colorText' },
  subTitleText: { marginTop: 2, textAlign: 'center', fontSize: 12, lineHeight: 16, color: '$colorBtnText' },
})
