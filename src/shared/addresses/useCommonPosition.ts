import { useEffect, useState } from 'react'
import { type CommonDataEntries, useCommonData } from '@/core/commonData'

export type PositionRecord = CommonDataEntries['autoPosition']

/** Where the device is. The client has no location provider yet, so nobody is told. */
export const getLocation = (): Promise<PositionRecord> => Promise.reject(new Error('No location provider'))

/** The address record of a point chosen on a map; empty without a location provider. */
export const transChosenPoi = async (_point: unknown): Promise<PositionRecord> => ({})

/** Where the buyer says to be (`location`), and where the device is. */
export function useCommonPosition() {
  const { autoPosition, changedPosition, refresh: store } = useCommonData()
  const isMissing = Object.keys(autoPosition ?? {}).length === 0
  const [loading, setLoading] = useState(isMissing)

  const refresh = async () => {
    setLoading(true)
    try {
      const position = await getLocation()
      store('changedPosition', position)
      store('autoPosition', position)
      return position
    } catch {
      // Pages offer the mall's default region instead.
    } finally {
      setLoading(false)
    }
  }
  useEffect(() => {
    if (isMissing) refresh()
  }, [])

  return { location: changedPosition, autoPosition, loading, refresh }
}
