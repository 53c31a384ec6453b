import { type ComponentType, useEffect, useState } from 'react'
import { Box } from '@/kit/Box'
import { useHasPainted } from '@/kit/useHasPainted'
import { ChunkLoadError, importChunk } from '@/platform/importChunk'

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>

/**
 * A lazy-loaded component that is requested after the page has rendered. Reserves its height until then. React's `lazy`
 * would delay the content after its fallback by 300 ms.
 */
export function later<Props extends object>(load: Load<Props>, height: number | ((props: Props) => number) = 0) {
  let Loaded: ComponentType<Props> | undefined
  const loadAgain = async (): Promise<ComponentType<Props>> => {
    try {
      Loaded ??= (await importChunk(load)).default
      return Loaded
    } catch (error) {
      if (!(error instanceof ChunkLoadError && error.isOffline)) throw error
      await new Promise(resolve => setTimeout(resolve, PAUSE))
      return loadAgain()
    }
  }

  return function Later(props: Props) {
    const isDue = useHasPainted()
    const [{ Content, error }, setState] = useState<{ Content?: ComponentType<Props>; error?: unknown }>({ Content: Loaded })
    useEffect(() => {
      if (!isDue || Content) return
      loadAgain().then(
        Content => setState({ Content }),
        error => setState({ error }),
      )
    }, [isDue])
    // The error boundary hides the component. It is requested again when it remounts.
    if (error) throw error
    if (isDue && Content) return <Content {...props} />
    return <Box style={{ height: typeof height === 'number' ? height : height(props) }} />
  }
}

/** The delay in milliseconds before the next try while offline. */
const PAUSE = 3000
