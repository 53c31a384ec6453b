import { useEffect, useState } from 'react'
import { Drawing } from '@/kit/Drawing'
import { firstIcons } from '@/kit/icons/firstIcons'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { loadChunk, preloadChunk } from '@/shared/reading/loadChunk'
import type { SearchTypeMenu } from './SearchTypeMenu'
import { type SearchType, searchTypes } from './searchTypes'

// Does not use `lazySheet`, to keep its loading indicator out of the first screen's code.
const loadMenu = () => import('./SearchTypeMenu')

/** Selects what to search for. The menu opens at `menuTop`, measured from the top of the window. */
export function SearchTypeSwitch({
  type,
  onChange,
  menuTop,
}: {
  type: SearchType
  onChange: (type: SearchType) => void
  menuTop: number
}) {
  const [menu, setMenu] = useState<{ Content: typeof SearchTypeMenu; isOpen: boolean }>()
  useEffect(() => preloadChunk(loadMenu), [])
  const open = async () => {
    const part = await loadChunk(loadMenu)
    if (part) setMenu({ Content: part.SearchTypeMenu, isOpen: true })
  }
  return (
    <>
      <Pressable label={`搜索${searchTypes[type]}，点击切换`} aria-expanded={!!menu?.isOpen} style={styles.switch} onPress={open}>
        <Text style={styles.text}>{searchTypes[type]}</Text>
        <Drawing shapes={firstIcons.down} size={12} color={themes.$colorIconBase} />
      </Pressable>
      {menu && (
        <menu.Content
          isOpen={menu.isOpen}
          type={type}
          onChange={onChange}
          onClose={() => setMenu({ ...menu, isOpen: false })}
          top={menuTop}
        />
      )}
    </>
  )
}

const styles = createStyle({
  switch: { height: 36, flexDirection: 'row', alignItems: 'center', paddingLeft: 14, paddingRight: 8 },
  text: { marginRight: 4, fontSize: 14, color: '$colorText' },
})
