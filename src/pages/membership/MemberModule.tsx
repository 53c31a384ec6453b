import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import { cdnPath } from '@/vocabulary/pictures'
import type { MemberRight } from './service'

type ModuleProps = {
  title: string
  link?: { title: string; press: () => void }
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** White card below the level card. */
export const MemberModule = ({ title, link, style, children }: ModuleProps) => (
  <View style={[styles.module, style]}>
    <View style={styles.head}>
      <Text numberOfLines={1} accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {link && (
        <Pressable accessibilityRole="link" style={styles.link} onPress={() => link.press()}>
          <Text style={texts.note}>{link.title}</Text>
          <Icon type="icon-right" size={12} color={themes.$colorTextNote} />
        </Pressable>
      )}
    </View>
    {children}
  </View>
)

type RightsProps = {
  rights: readonly MemberRight[]
  emptyLabel: string
  /** Receives the index of the benefit. */
  onOpen: (index: number) => void
  /** Colour of the disc behind each picture. */
  discColor?: string
}

/** The benefits of a level, five per row. */
export const Rights = ({ rights, emptyLabel, onOpen, discColor }: RightsProps) =>
  rights.length ? (
    <View style={styles.rights}>
      {rights.map(({ name, benefitIcon }, index) => (
        <Pressable key={index} accessibilityRole="link" style={styles.right} onPress={() => onOpen(index)}>
          <View style={[styles.disc, { backgroundColor: discColor }]}>
            <RightPicture src={benefitIcon} size={discColor ? 40 : 48} />
          </View>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
        </Pressable>
      ))}
    </View>
  ) : (
    <Text style={styles.empty}>{emptyLabel}</Text>
  )

export const RightPicture = ({ src, size = 48 }: { src?: string; size?: number }) => (
  <CommonImage
    source={src ? { uri: cdnPath({ src, width: size, height: size }) } : null}
    style={{ width: size, height: size, borderRadius: size / 2 }}
  />
)

const styles = createStyle({
  module: { marginHorizontal: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44, paddingHorizontal: 12 },
  title: { ...texts.title, flexShrink: 1 },
  link: { flexDirection: 'row', alignItems: 'center', gap: 4, height: 44 },
  rights: { flexDirection: 'row', flexWrap: 'wrap', paddingBottom: 8 },
  right: { width: '20%', height: 92, alignItems: 'center', gap: 4, paddingHorizontal: 4 },
  disc: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  name: { ...texts.detail, fontSize: 11, lineHeight: 16, textAlign: 'center' },
  empty: { ...texts.note, paddingVertical: 32, textAlign: 'center' },
})
