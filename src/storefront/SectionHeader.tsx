import { View } from 'react-native'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Icon } from '@/shared/pictures/Icon'
import { cdnPathForDesign } from '@/vocabulary/pictures'
import type { WidgetProps } from './designTypes'

/** The settings of a section header, which are part of its widget's settings. */
export type SectionHeaderConfig = {
  showTitle?: boolean
  /** "image" shows `sectionTitle` instead of the text. */
  headerType?: string
  sectionTitle?: { src?: string }
  titleText?: string
  titleColor?: string
  showIcon?: boolean
  iconImage?: { src?: string }
  moreLink?: string
  moreWords?: string
  moreColor?: string
  moreIconColor?: string
}

/** The header of a section with an optional link to more. */
export function SectionHeader({
  showTitle,
  headerType,
  sectionTitle,
  titleText,
  titleColor,
  showIcon,
  iconImage,
  moreLink,
  moreWords = '更多',
  moreColor,
  moreIconColor,
  gotoPage,
}: SectionHeaderConfig & Pick<WidgetProps, 'gotoPage'>) {
  if (!showTitle) return null
  return (
    <View style={styles.row}>
      {showIcon && !!iconImage?.src && (
        <CommonImage source={cdnPathForDesign({ src: iconImage.src, width: 20, height: 20 })} style={styles.icon} />
      )}
      {headerType === 'image' && sectionTitle?.src ? (
        <CommonImage
          source={cdnPathForDesign({ src: sectionTitle.src, width: 68, height: 20 })}
          label={titleText}
          style={styles.picture}
        />
      ) : (
        <Text accessibilityRole="header" numberOfLines={1} style={[styles.title, !!titleColor && { color: titleColor }]}>
          {titleText}
        </Text>
      )}
      {!!moreLink && (
        <Pressable
          accessibilityRole="link"
          label={`${moreWords || '更多'}${titleText ?? ''}`}
          style={styles.more}
          onPress={() => gotoPage(moreLink)}
        >
          <Text numberOfLines={1} style={[styles.words, !!moreColor && { color: moreColor }]}>
            {moreWords}
          </Text>
          <Icon type="right" size="xxs" color={moreIconColor || themes.$colorTextNote} />
        </Pressable>
      )}
    </View>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'center', height: 44 },
  icon: { width: 20, height: 20, marginRight: 4 },
  picture: { width: 68, height: 20 },
  title: { maxWidth: 200, fontSize: 14, lineHeight: 20, fontWeight: '700', color: '$colorTextBase' },
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 2,
    minWidth: 80,
    height: 44,
    marginLeft: 'auto',
  },
  words: { fontSize: 12, lineHeight: 16, color: '$colorTextNote' },
})
