import { useEffect, useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { getDeviceLocation } from '@/platform/location'
import { getNearBy, hasPlaces, type PositionRecord, transChosenPoi } from './places'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** The device's position, and the one chosen by the user. */
    autoPosition: PositionRecord
    changedPosition: PositionRecord
  }
}

/** The device's position with the nearest place; undefined without permission. Asks for permission only if `mayAsk` is set. */
async function getLocation(mayAsk: boolean): Promise<PositionRecord | undefined> {
  const point = await getDeviceLocation(mayAsk)
  if (!point) return undefined
  const nearest = hasPlaces ? (await getNearBy(point)).pois[0] : undefined
  return { ...(nearest && transChosenPoi(nearest)), ...point }
}

/** Returns the position chosen by the user (`location`) and that of the device. */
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
      // Only an explicit request replaces the position chosen by the user.
      if (mayAsk) await store('changedPosition', position)
      return position
    } catch {
      // Pages then offer a list of regions.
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
