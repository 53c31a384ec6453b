import { useRef, useState } from 'react'
import { View } from 'react-native'
import { Chips } from '@/kit/Chips'
import { Icon } from '@/kit/Icon'
import { Overlay } from '@/kit/layers/Overlay'
import { Pressable } from '@/kit/Pressable'
import type { TabItem } from './tabsProps'
import type { tabsStyles } from './tabsStyles'

type Props = { tabs: TabItem[]; current: number; onSelect: (index: number) => void; styles: typeof tabsStyles }

/** A button at the end of a long tab bar, with a panel that shows all tabs at once. */
export function TabsMenu({ tabs, current, onSelect, styles }: Props) {
  const button = useRef<View>(null)
  const [isOpen, setOpen] = useState(false)
  const [top, setTop] = useState(0)

  const open = () =>
    button.current?.measureInWindow((_x, y, _width, height) => {
      setTop(y + height)
      setOpen(true)
    })
  return (
    <>
      <View ref={button} style={styles.iconWrap}>
        <Pressable label="全部标签" aria-expanded={isOpen} onPress={() => (isOpen ? setOpen(false) : open())}>
          <Icon type={isOpen ? 'up' : 'down'} size={20} color="#6E6E6E" />
        </Pressable>
      </View>
      <Overlay
        visible={isOpen}
        label="全部标签"
        offset={{ top, bottom: 0, height: 'auto' }}
        opacity={0.4}
        duration={200}
        onPress={() => setOpen(false)}
      >
        <View style={styles.dropModal}>
          {tabs.map((tab, index) => (
            <View key={index} style={styles.chipWrap}>
              <Chips
                size="large"
                selected={index === current}
                style={[styles.menuChip, index !== current && styles.chip]}
                textStyle={index !== current && styles.chipText}
                onChange={() => {
                  setOpen(false)
                  onSelect(index)
                }}
              >
                {tab.title}
              </Chips>
            </View>
          ))}
        </View>
      </Overlay>
    </>
  )
}
