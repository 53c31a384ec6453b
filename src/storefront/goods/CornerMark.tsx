import { View } from 'react-native'
import { CommonImage } from '@/kit/CommonImage'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { cdnPathForDesign } from '@/vocabulary/pictures'

export type Mark = { kind: 'NEW' | 'HOT' | 'CUSTOM'; src?: string }

/** The mark in the top left corner of a product's picture. */
export function CornerMark({ mark, isSmall }: { mark: Mark; isSmall?: boolean }) {
  if (mark.kind === 'CUSTOM') {
    const size = isSmall ? 32 : 54
    const box = { width: size, height: size }
    return <CommonImage source={cdnPathForDesign({ src: mark.src, ...box })} style={[styles.corner, box]} />
  }
  const word = words[mark.kind]
  return (
    <View style={[styles.corner, styles.flag, { backgroundColor: word?.color }]}>
      <Text style={[styles.text, isSmall && styles.smallText]}>{word?.text}</Text>
    </View>
  )
}

const words = {
  NEW: { text: '新品', color: '#20a162' },
  HOT: { text: '热卖', color: '#f06a1d' },
}

const styles = createStyle({
  corner: { position: 'absolute', top: 0, left: 0, zIndex: 10 },
  flag: { paddingHorizontal: 8, borderBottomRightRadius: 10 },
  text: { fontSize: 13, lineHeight: 24, fontWeight: '600', color: '$white' },
  smallText: { fontSize: 11, lineHeight: 18 },
})
