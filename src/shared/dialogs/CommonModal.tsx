import type { ComponentProps, ReactNode, Ref } from 'react'
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useIntl } from '@/core/intl'
import { Button, type ButtonProps } from '@/kit/Button'
import { Modal } from '@/kit/Modal'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useInsets } from '@/kit/useInsets'
import { Icon } from '@/shared/pictures/Icon'

type FooterProps = Omit<ButtonProps, 'children'> & {
  btnText?: ReactNode
  /** Replaces the footer button. */
  renderFooter?: () => ReactNode
}

type Props = Omit<ComponentProps<typeof Modal>, 'closable'> & {
  /** false: a centred dialog instead of a bottom sheet. */
  popup?: boolean
  /** Shows a close button. Without it and without a title there is no header. */
  closable?: boolean
  useScrollView?: boolean
  /** For scrolling the body from outside. */
  bodyRef?: Ref<ScrollView>
  /** Props of the footer button. Without them there is no button. */
  footerProps?: FooterProps
  needSafeBottom?: boolean
  needSafeTop?: boolean
  containerStyle?: StyleProp<ViewStyle>
  headerStyle?: StyleProp<ViewStyle>
  bodyStyle?: StyleProp<ViewStyle>
  footerStyle?: StyleProp<ViewStyle>
}

/**
 * A bottom sheet with a title, a close button, a scrollable body and a footer. Grows with its content up to 75% of the height.
 */
export function CommonModal({
  popup = true,
  title,
  closable = true,
  useScrollView = true,
  bodyRef,
  footerProps = {},
  needSafeBottom = popup,
  needSafeTop = false,
  containerStyle,
  headerStyle,
  bodyStyle,
  footerStyle,
  style,
  children,
  ...modal
}: Props) {
  const { formatMessage } = useIntl()
  const insets = useInsets()
  const { btnText, renderFooter, ...button } = footerProps
  const hasHeight = StyleSheet.flatten(style)?.height !== undefined
  const padding = { paddingTop: needSafeTop ? insets.top : 0, paddingBottom: needSafeBottom ? insets.bottom : 0 }

  return (
    <Modal
      popup={popup}
      title={title}
      {...modal}
      style={[popup ? styles.sheet : styles.box, !hasHeight && styles.fitting, style]}
    >
      <View style={[styles.column, padding, containerStyle]}>
        {(!!title || closable) && (
          <View style={[styles.header, !closable && styles.withoutCross, headerStyle]}>
            <Text numberOfLines={1} accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            {closable && (
              <Pressable
                label={formatMessage({ id: 'common.modal.close', defaultMessage: '关闭' })}
                style={styles.cross}
                onPress={() => modal.onClose?.()}
              >
                <Icon type="cross" size={16} />
              </Pressable>
            )}
          </View>
        )}
        {useScrollView ? (
          <ScrollView
            ref={bodyRef}
            style={styles.body}
            contentContainerStyle={[styles.content, bodyStyle]}
            keyboardShouldPersistTaps="handled"
          >
            {children}
          </ScrollView>
        ) : (
          <View style={[styles.body, styles.content, bodyStyle]}>{children}</View>
        )}
        {renderFooter
          ? renderFooter()
          : Object.keys(footerProps).length > 0 && (
              <View style={[styles.footer, footerStyle]}>
                <Button type="primary" rank="page" {...button}>
                  {btnText || formatMessage({ id: 'order.pointPickModal.ok', defaultMessage: '确定' })}
                </Button>
              </View>
            )}
      </View>
    </Modal>
  )
}

const styles = createStyle({
  sheet: {
    width: '100%',
    overflow: 'hidden',
    borderTopLeftRadius: '$radius_common',
    borderTopRightRadius: '$radius_common',
  },
  box: { width: '86%', overflow: 'hidden', borderRadius: '$radius_common', backgroundColor: '$white' },
  fitting: { maxHeight: '75%' },
  // Fills a sheet with a fixed height, and shrinks when the content exceeds the maximum.
  column: { flexGrow: 1, flexShrink: 1 },
  header: { flexDirection: 'row', alignItems: 'center', height: 48, paddingLeft: 20, backgroundColor: '$white' },
  withoutCross: { paddingRight: 44 },
  title: { ...texts.title, flex: 1, marginLeft: 24, textAlign: 'center' },
  cross: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  body: { flexGrow: 1, flexShrink: 1 },
  content: { paddingHorizontal: 12, paddingBottom: 12 },
  footer: { paddingHorizontal: 12, paddingVertical: 8, backgroundColor: '$white' },
})
