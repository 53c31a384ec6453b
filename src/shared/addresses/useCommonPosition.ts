import { useEffect, useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { deviceLocation } from '@/platform/location'
import { getNearBy, hasPlaces, type PositionRecord, transChosenPoi } from './places'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** Where the device is, and where the buyer says to be. */
    autoPosition: PositionRecord
    changedPosition: PositionRecord
  }
}

/** Where the device is, with the place that is nearest; nothing where the buyer does not tell. Only `mayAsk` lets the system ask him. */
async function getLocation(mayAsk: boolean): Promise<PositionRecord | undefined> {
  const point = await deviceLocation(mayAsk)
  if (!point) return undefined
  const nearest = hasPlaces ? (await getNearBy(point)).pois[0] : undefined
  return { ...(nearest && transChosenPoi(nearest)), ...point }
}

/** Where the buyer says to be (`location`), and where the device is. */
export function useCommonPosition() {
  const { autoPosition, changedPosition, refresh: store } = useCommonData()
  const isMissing = Object.keys(autoPosition ?? {}).length === 0
  const [loading, setLoading] = useState(isMissing)

  const locate = async (mayAsk: boolean) => {
    setLoading(true)
    try {
      const position = await getLocation(mayAsk)
      if (!position) return 'refused'
      await store('autoPosition', position)
      // Where somebody wants to receive is for him to say.
      if (mayAsk) await store('changedPosition', position)
      return position
    } catch {
      // Pages offer regions to choose from instead.
      return 'unknown'
    } finally {
      setLoading(false)
    }
  }
  useEffect(() => {
    if (isMissing) void locate(false)
  }, [])

  return { location: changedPosition, autoPosition, loading, refresh: () => locate(true) }
}
