import type { ViewStyle } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = { text: string; style: ViewStyle; onPress: () => void }

/** The button that leaves a launch page, at the right edge of the screen. */
export const LaunchButton = ({ text, style, onPress }: Props) => (
  <Pressable style={[styles.button, style]} onPress={onPress}>
    <Text style={styles.text}>{text}</Text>
  </Pressable>
)

const styles = createStyle({
  button: {
    position: 'absolute',
    right: 20,
    width: 70,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { color: '$white', fontSize: '$fontSize_16' },
})
