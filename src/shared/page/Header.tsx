import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useInsets } from '@/kit/useInsets'
import { Icon, type IconName } from '@/shared/pictures/Icon'

export type HeaderProps = {
  title?: ReactNode
  /** Any value: renders `title` as it is instead of inside the header's text. */
  titleType?: string
  titleStyle?: StyleProp<TextStyle>
  headerStyle?: StyleProp<ViewStyle>
  headerLeftStyle?: StyleProp<ViewStyle>
  leftIconName?: IconName
  leftIconStyle?: StyleProp<TextStyle>
  /** Replaces going back. */
  onLeftClick?: () => void
  /** Replaces the back button; null removes it. */
  leftContent?: ReactNode
  rightContent?: ReactNode
}

export function Header({
  title,
  titleType,
  titleStyle,
  headerStyle,
  headerLeftStyle,
  leftIconName = 'left',
  leftIconStyle,
  onLeftClick = () => NavigationService.pop(),
  leftContent,
  rightContent,
}: HeaderProps) {
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  const backButton = (
    <Pressable
      onPress={() => onLeftClick()}
      label={formatMessage({ id: 'common.header.back', defaultMessage: '返回' })}
      style={styles.back}
    >
      <Icon type={leftIconName} style={[styles.backIcon, leftIconStyle]} />
    </Pressable>
  )
  return (
    <View style={[styles.bar, { height: HEADER_HEIGHT + top, paddingTop: top }, headerStyle]}>
      <View style={styles.title}>
        {!title ? null : typeof title === 'string' || !titleType ? (
          <Text numberOfLines={1} accessibilityRole="header" style={[styles.titleText, titleStyle]}>
            {title}
          </Text>
        ) : (
          title
        )}
      </View>
      {leftContent !== null && (
        <View style={[styles.side, styles.left, { top }, headerLeftStyle]}>{leftContent || backButton}</View>
      )}
      {!!rightContent && <View style={[styles.side, styles.right, { top }]}>{rightContent}</View>}
    </View>
  )
}

/** Without the safe area above it. */
export const HEADER_HEIGHT = 44

const styles = createStyle({
  bar: { flexDirection: 'row', backgroundColor: '$colorBackground' },
  side: {
    position: 'absolute',
    height: HEADER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 12,
    paddingRight: 12,
  },
  left: { left: 0 },
  right: { right: 0 },
  back: { width: 44, height: 44, marginLeft: -12, alignItems: 'center', justifyContent: 'center' },
  backIcon: { width: 24, height: 24, color: '$colorIconBase' },
  title: { flex: 1, height: HEADER_HEIGHT, marginLeft: 70, marginRight: 70, alignItems: 'center', justifyContent: 'center' },
  titleText: { fontSize: '$fontSize_16', lineHeight: 22, fontWeight: '700', color: '$colorTextBase' },
})
