import { type ComponentType, useEffect, useState } from 'react'
import { Box } from '@/kit/Box'
import { useDrawn } from '@/kit/useDrawn'
import { LostCode, lateCode } from '@/platform/lateCode'

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>

/**
 * Something whose code is fetched once the page around it stands. Until then its place is kept so high. Not by React's `lazy`:
 * what follows its fallback is held back for 300 ms.
 */
export function later<Props extends object>(load: Load<Props>, height: number | ((props: Props) => number) = 0) {
  let Loaded: ComponentType<Props> | undefined
  const loadAgain = async (): Promise<ComponentType<Props>> => {
    try {
      Loaded ??= (await lateCode(load)).default
      return Loaded
    } catch (error) {
      if (!(error instanceof LostCode && error.isOffline)) throw error
      await new Promise(resolve => setTimeout(resolve, PAUSE))
      return loadAgain()
    }
  }

  return function Later(props: Props) {
    const isDue = useDrawn()
    const [{ Content, error }, setState] = useState<{ Content?: ComponentType<Props>; error?: unknown }>({ Content: Loaded })
    useEffect(() => {
      if (!isDue || Content) return
      loadAgain().then(
        Content => setState({ Content }),
        error => setState({ error }),
      )
    }, [isDue])
    // The boundary around it leaves it out; it is asked for again when it is next drawn anew.
    if (error) throw error
    if (isDue && Content) return <Content {...props} />
    return <Box style={{ height: typeof height === 'number' ? height : height(props) }} />
  }
}

/** Milliseconds until the network may be back. */
const PAUSE = 3000
