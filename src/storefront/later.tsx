import { type ComponentType, lazy, Suspense } from 'react'
import { Box } from '@/kit/Box'
import { useDrawn } from '@/kit/useDrawn'
import { LostCode, lateCode } from '@/platform/lateCode'

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>

/** Something whose code is fetched once the page around it stands. Until then its place is kept so high. */
export function later<Props extends object>(load: Load<Props>, height: number | ((props: Props) => number) = 0) {
  const loadAgain: Load<Props> = async () => {
    try {
      return await lateCode(load)
    } catch (error) {
      if (error instanceof LostCode && error.isOffline) {
        await new Promise(resolve => setTimeout(resolve, PAUSE))
        return loadAgain()
      }
      // It is asked for again when it is next drawn anew.
      Content = lazy(loadAgain)
      throw error
    }
  }
  let Content: ComponentType<Props> = lazy(loadAgain)

  return function Later(props: Props) {
    const isDue = useDrawn()
    const room = <Box style={{ height: typeof height === 'number' ? height : height(props) }} />
    return isDue ? <Suspense fallback={room}>{<Content {...props} />}</Suspense> : room
  }
}

/** Milliseconds until the network may be back. */
const PAUSE = 3000
