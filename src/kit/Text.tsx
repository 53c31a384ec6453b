import { Text as BaseText, type TextProps } from 'react-native'

/** Text in the size that it was designed in: it follows the phone's font scale only where a screen asks for that. */
export const Text = (props: TextProps & { ref?: React.Ref<BaseText> }) => <BaseText allowFontScaling={false} {...props} />
