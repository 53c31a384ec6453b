import { useEffect, useState } from 'react'
import { NavigationService } from '@/core/navigation'
import { Drawing } from '@/kit/Drawing'
import { firstIcons } from '@/kit/icons/firstIcons'
import { Pressable } from '@/kit/Pressable'
import { Spinner } from '@/kit/Spinner'
import { createStyle, themes } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'
import { isWeb } from '@/platform/flags'

/**
 * Shown while the code of a page loads: a back button in the place of the page's own, and a spinner if loading takes long. An
 * earlier spinner would flicker. Phones have the code immediately.
 */
export function PageLoading({ isTab }: { isTab: boolean }) {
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
      {isLong && <Spinner />}
    </>
  )
}

const styles = createStyle({
  back: { position: 'absolute', zIndex: 1, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
