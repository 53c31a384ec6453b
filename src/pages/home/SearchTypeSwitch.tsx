import { useState } from 'react'
import { Drawing } from '@/kit/Drawing'
import { firstIcons } from '@/kit/icons/firstIcons'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { later } from '@/storefront/later'
import { type SearchType, searchTypes } from './searchTypes'

const SearchTypeMenu = later(() => import('./SearchTypeMenu'))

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
  return (
    <>
      <Pressable
        label={`搜索${searchTypes[type]}，点击切换`}
        aria-expanded={isOpen}
        style={styles.switch}
        onPress={() => setOpen(true)}
      >
        <Text style={styles.text}>{searchTypes[type]}</Text>
        <Drawing shapes={firstIcons.down} size={12} color={themes.$colorIconBase} />
      </Pressable>
      <SearchTypeMenu isOpen={isOpen} type={type} onChange={onChange} onClose={() => setOpen(false)} top={menuTop} />
    </>
  )
}

const styles = createStyle({
  switch: { height: 36, flexDirection: 'row', alignItems: 'center', paddingLeft: 14, paddingRight: 8 },
  text: { marginRight: 4, fontSize: 14, color: '$colorText' },
})
