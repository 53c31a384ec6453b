import { useState } from 'react'
import { View } from 'react-native'
import { Drawing } from '@/kit/Drawing'
import { firstIcons } from '@/kit/icons/firstIcons'
import { Overlay } from '@/kit/layers/Overlay'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'

export type SearchType = 'shop' | 'product'
const names = { shop: '店铺', product: '商品' }

/** What the search looks for. Its menu opens `menuTop` below the window's edge, under the switch. */
export function SearchTypeSwitch({
  type,
  onChange,
  menuTop,
}: {
  type: SearchType
  onChange: (type: SearchType) => void
  menuTop: number
}) {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <Pressable
        label={`搜索${names[type]}，点击切换`}
        aria-expanded={isOpen}
        style={styles.switch}
        onPress={() => setOpen(true)}
      >
        <Text style={styles.text}>{names[type]}</Text>
        <Drawing shapes={firstIcons.down} size={12} color={themes.$colorIconBase} />
      </Pressable>
      <Overlay visible={isOpen} mask={false} duration={200} label="搜索类型" onPress={close}>
        <View style={[styles.menu, { top: menuTop }]}>
          {(['shop', 'product'] as const).map(option => (
            <Pressable
              key={option}
              style={styles.option}
              onPress={() => {
                onChange(option)
                close()
              }}
            >
              <Text style={[styles.text, option === type && styles.chosen]}>{names[option]}</Text>
            </Pressable>
          ))}
        </View>
      </Overlay>
    </>
  )
}

const styles = createStyle({
  switch: { height: 36, flexDirection: 'row', alignItems: 'center', paddingLeft: 14, paddingRight: 8 },
  text: { marginRight: 4, fontSize: 14, color: '$colorText' },
  menu: {
    position: 'absolute',
    left: 12,
    borderRadius: 8,
    backgroundColor: '$white',
    boxShadow: '0 3px 14px rgba(0, 0, 0, 0.16)',
  },
  option: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 20 },
  chosen: { color: '$primaryColor' },
})
