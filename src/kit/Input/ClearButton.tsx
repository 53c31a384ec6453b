import type { ReactElement } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { Icon } from '@/kit/Icon'
import { Pressable } from '@/kit/Pressable'

type Props = { icon?: ReactElement; style?: StyleProp<ViewStyle>; onPress: () => void }

/** Empties the text entry that it stands in. The keyboard has keys for that, so the tab key passes it by. */
export function ClearButton({ icon, style, onPress }: Props) {
  return (
    <Pressable label="清除" tabIndex={-1} style={style} onPress={onPress}>
      {icon ?? <Icon type="error" size={16} color={['#C2C2C2', '#FFFFFF']} />}
    </Pressable>
  )
}
