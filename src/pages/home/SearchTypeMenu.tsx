import { View } from 'react-native'
import { Overlay } from '@/kit/layers/Overlay'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { type SearchType, searchTypes } from './searchTypes'

type Props = {
  isOpen: boolean
  type: SearchType
  onChange: (type: SearchType) => void
  onClose: () => void
  /** Distance from the top of the window. */
  top: number
}

export function SearchTypeMenu({ isOpen, type, onChange, onClose, top }: Props) {
  return (
    <Overlay visible={isOpen} mask={false} duration={200} label="搜索类型" onPress={onClose}>
      <View style={[styles.menu, { top }]}>
        {(['shop', 'product'] as const).map(option => (
          <Pressable
            key={option}
            style={styles.option}
            onPress={() => {
              onChange(option)
              onClose()
            }}
          >
            <Text style={[styles.text, option === type && styles.chosen]}>{searchTypes[option]}</Text>
          </Pressable>
        ))}
      </View>
    </Overlay>
  )
}

const styles = createStyle({
  menu: {
    position: 'absolute',
    left: 12,
    borderRadius: 8,
    backgroundColor: '$white',
    boxShadow: '0 3px 14px rgba(0, 0, 0, 0.16)',
  },
  option: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 20 },
  text: { fontSize: 14, color: '$colorText' },
  chosen: { color: '$primaryColor' },
})
