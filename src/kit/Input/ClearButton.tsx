import type { ReactElement } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { Icon } from '@/kit/Icon'
import { Pressable } from '@/kit/Pressable'

type Props = { icon?: ReactElement; style?: StyleProp<ViewStyle>; onPress: () => void }

/** Clears the text input around it. The Tab key skips it, because the text can be deleted with the keyboard. */
export function ClearButton({ icon, style, onPress }: Props) {
  return (
    <Pressable label="清除" tabIndex={-1} style={style} onPress={onPress}>
      {icon ?? <Icon type="error" size={16} color={['#C2C2C2', '#FFFFFF']} />}
    </Pressable>
  )
}
