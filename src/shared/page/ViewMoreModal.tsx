import type { ReactNode } from 'react'
import { View } from 'react-native'
import { type MessageDescriptor, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Modal } from '@/kit/Modal'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useInsets } from '@/kit/useInsets'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { UnreadBadge } from './UnreadBadge'

type Entry = {
  icon?: IconName
  /** Replaces the icon. Anything that can be pressed in it must close the sheet. */
  iconRender?: (close: () => void) => ReactNode
  text: MessageDescriptor
  onPress: () => void
}
type Key = keyof typeof entries

type Props = {
  visible?: boolean
  onClose?: () => void
  /** Buttons per row. */
  rowNum?: number
  /** Predefined entries by name, optionally with overrides, or custom entries. */
  btns?: readonly (Key | ({ type: Key } & Partial<Entry>) | ({ type?: undefined } & Entry))[]
}

/** A menu with shortcuts to the main pages, opened from a page's header. */
export function ViewMoreModal({ visible = false, onClose, rowNum = 5, btns = [] }: Props) {
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  const title = formatMessage({ id: 'common.viewMoreModal.viewMore', defaultMessage: '更多' })
  const shown = btns.map((button): Entry => {
    if (typeof button === 'string') return entries[button]
    return button.type ? { ...entries[button.type], ...button } : button
  })
  return (
    <Modal
      popup
      placement="top"
      animation="fadeIn"
      label={title}
      visible={visible}
      onClose={onClose}
      style={[styles.sheet, { paddingTop: top }]}
    >
      <View style={styles.header}>
        <Text style={styles.title}>{title}</Text>
        <Pressable label={formatMessage({ id: 'common.modal.close', defaultMessage: '关闭' })} onPress={() => onClose?.()}>
          <Icon type="cross" size={24} style={styles.icon} />
        </Pressable>
      </View>
      <View style={styles.buttons}>
        {shown.map(({ icon, iconRender, text, onPress }, index) => (
          <Pressable
            key={index}
            accessibilityRole="link"
            style={[styles.button, { width: `${Math.floor(100 / rowNum)}%` }]}
            onPress={() => {
              // The current page stays mounted below the next one, so its sheet must be closed.
              onClose?.()
              onPress()
            }}
          >
            <View style={styles.holder}>
              {iconRender ? iconRender(() => onClose?.()) : icon && <Icon type={icon} style={styles.icon} />}
            </View>
            <Text style={styles.text}>{formatMessage(text)}</Text>
          </Pressable>
        ))}
      </View>
    </Modal>
  )
}

const styles = createStyle({
  sheet: { paddingHorizontal: 16, paddingBottom: 24, borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 44 },
  title: { fontSize: '$fontSize_16', lineHeight: 22, fontWeight: '700', color: '$darkGray' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap' },
  button: { alignItems: 'center', marginTop: 8 },
  holder: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$lightGrayBackground',
  },
  icon: { width: 24, height: 24, color: '$darkGray' },
  text: { marginTop: 8, fontSize: '$fontSize_12', lineHeight: 18, color: '$gray' },
})

const entries = {
  message: {
    iconRender: close => <UnreadBadge badgeIconStyle={styles.icon} onPress={close} />,
    text: { id: 'common.viewMoreModal.messageBtn', defaultMessage: '消息' },
    onPress: () => NavigationService.navigate('MessageCenter'),
  },
  home: {
    icon: 'user-home',
    text: { id: 'common.viewMoreModal.homeBtn', defaultMessage: '首页' },
    onPress: () => NavigationService.navigate('Home'),
  },
  collect: {
    icon: 'favorite',
    text: { id: 'common.viewMoreModal.collectBtn', defaultMessage: '我的收藏' },
    onPress: () => NavigationService.navigate('MyCollection'),
  },
  history: {
    icon: 'browse-footprint',
    text: { id: 'common.viewMoreModal.recordBtn', defaultMessage: '浏览记录' },
    onPress: () => NavigationService.navigate('BrowseRecord'),
  },
  cart: {
    icon: 'cart',
    text: { id: 'common.viewMoreModal.cartBtn', defaultMessage: '购物车' },
    onPress: () => NavigationService.navigate('Cart'),
  },
} satisfies Record<string, Entry>
