import { use } from 'react'
import { Text as BaseText, type TextProps } from 'react-native'
import { PageDepth } from './layers/WhileNear'

export const Text = (props: TextProps & { ref?: React.Ref<BaseText> }) => use(PageDepth) === 'near' && <BaseText {...props} />
