import { useEffect, useState } from 'react'
import { NavigationService } from '@/core/navigation'
import { Drawing } from '@/kit/Drawing'
import { firstIcons } from '@/kit/icons/firstIcons'
import { Pressable } from '@/kit/Pressable'
import { Ring } from '@/kit/Ring'
import { createStyle, themes } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'
import { isWeb } from '@/platform/flags'

/**
 * Stands until a page's code has come: the way back where the page's header will have it, and a ring if it takes long. Sooner
 * that would only flicker. Phones have the code at once.
 */
export function Waiting({ isTab }: { isTab: boolean }) {
  const { top } = useInsets()
  const [isLong, setLong] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), 300)
    return () => clearTimeout(timer)
  }, [])
  return (
    <>
      {isWeb && !isTab && (
        <Pressable label="返回" style={[styles.back, { top }]} onPress={() => NavigationService.pop()}>
          <Drawing shapes={firstIcons.left} size={24} color={themes.$colorIconBase} />
        </Pressable>
      )}
      {isLong && <Ring />}
    </>
  )
}

const styles = createStyle({
  back: { position: 'absolute', zIndex: 1, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
