import { Text as BaseText, type TextProps } from 'react-native'
import { isAndroid } from '@/platform/flags'

/** Text that ignores the system's font scale unless `allowFontScaling` is set. */
export const Text = ({ style, ...props }: TextProps & { ref?: React.Ref<BaseText> }) => (
  <BaseText allowFontScaling={false} {...props} style={isAndroid ? [systemFont, style] : style} />
)

/**
 * If the user prefers bold text, Android draws texts without a font in bold, but React Native (0.86) measures them in normal
 * weight. The last digit of a price would not fit and disappear.
 */
const systemFont = { fontFamily: 'sans-serif' }
