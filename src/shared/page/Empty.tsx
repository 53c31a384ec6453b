import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { CommonImage } from '@/kit/CommonImage'
import { Icon } from '@/kit/Icon'
import type { ImageProps } from '@/kit/imageProps'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = {
  imgOpt?: {
    img?: ImageProps['source']
    width?: number
    height?: number
    style?: ImageProps['style']
    /** A custom image element, used without `img`. */
    imgEle?: ReactNode
  }
  emptyLabel?: string | null
  /** Adds a link to the home page. */
  hasLink?: boolean
  /** Rendered below everything else. */
  render?: (() => ReactNode) | null
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** The empty state of a page or a list. */
export function Empty({ imgOpt = {}, emptyLabel, hasLink, render, style, textStyle }: Props) {
  const { formatMessage } = useIntl()
  const { img, width = 60, height = 60, imgEle } = imgOpt
  return (
    <View style={[styles.box, style]}>
      {img ? <CommonImage source={img} style={[{ width, height }, imgOpt.style]} /> : imgEle}
      {!!emptyLabel && <Text style={[styles.label, textStyle]}>{emptyLabel}</Text>}
      {hasLink && (
        <Pressable accessibilityRole="link" onPress={() => NavigationService.navigate('Home')} style={styles.link}>
          <Text style={styles.linkText}>{formatMessage({ id: 'common.empty.text', defaultMessage: '去购物' })}</Text>
          <Icon type="right" size="xxs" color={themes.$primaryColor} />
        </Pressable>
      )}
      {render?.()}
    </View>
  )
}

const styles = createStyle({
  box: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  label: { marginTop: 24, fontSize: '$fontSize_14', lineHeight: 20, textAlign: 'center', color: '$colorTextNote' },
  link: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingLeft: 12, paddingRight: 12 },
  linkText: { fontSize: '$fontSize_14', color: '$primaryColor' },
})
