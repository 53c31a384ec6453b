import { StyleSheet, View } from 'react-native'
import { type EventArgs, trackEvent } from '@/core/analytics'
import { Drawing } from '@/kit/Drawing'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'

type Props = {
  /** The product and where it was shown. */
  event: EventArgs
  onClose: () => void
}

/** An overlay on a recommended product that asks for feedback. */
export function Recommend({ event, onClose }: Props) {
  const answer = (text: string, isLike: string) => {
    trackEvent({ eventId: 'Um_Event_ItemFeedBack', args: { ...event, Um_Key_IsLike: isLike } })
    onClose()
    Toast.info(`点击${text}`)
  }
  const choice = (text: string, isLike: string, style?: object) => (
    <Pressable style={styles.choice} onPress={() => answer(text, isLike)}>
      <Drawing shapes={thumb} size={20} style={style} />
      <Text style={styles.text}>{text}</Text>
    </Pressable>
  )
  return (
    <View style={styles.layer}>
      <Pressable label="关闭" style={StyleSheet.absoluteFill} pressedStyle={null} onPress={onClose} />
      <View style={styles.box}>
        {choice('喜欢', '1')}
        <View style={styles.line} />
        {choice('不喜欢', '0', styles.down)}
      </View>
    </View>
  )
}

const thumb = [
  {
    d: 'M7 11v8a1 1 0 0 1 -1 1h-2a1 1 0 0 1 -1 -1v-7a1 1 0 0 1 1 -1h3a4 4 0 0 0 4 -4v-1a2 2 0 0 1 4 0v5h3a2 2 0 0 1 2 2l-1 5a2 3 0 0 1 -2 2h-7a3 3 0 0 1 -3 -3',
    color: '#333',
  },
]

const styles = createStyle({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, .5)',
  },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    width: 121,
    height: 60,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  choice: { flex: 1, height: '100%', alignItems: 'center', justifyContent: 'center', gap: 4 },
  line: { width: 1, height: 28, backgroundColor: '$colorBorder' },
  text: { fontSize: 12, lineHeight: 16, color: '$colorText' },
  down: { transform: [{ rotate: '180deg' }] },
})
