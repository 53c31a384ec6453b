import { Text as BaseText, type TextProps } from 'react-native'

/** Text that ignores the system's font scale unless `allowFontScaling` is set. */
export const Text = (props: TextProps & { ref?: React.Ref<BaseText> }) => <BaseText allowFontScaling={false} {...props} />
