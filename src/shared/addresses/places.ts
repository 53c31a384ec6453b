import { getEnvAsync } from '@/core/environment'
import { RequestError } from '@/core/request'
import type { MapPoint } from '@/kit/mapGrid'

/** One place as the mall's place service knows it. */
export type PoiRecord = MapPoint & {
  id: string
  name: string
  address?: string
  /** The code of its district. */
  adcode: number | string
  province?: string
  city?: string
  district?: string
}

/** Where somebody is or wants to receive. */
export type PositionRecord = Partial<MapPoint> & {
  address?: string
  poi?: Partial<MapPoint> & { name?: string; address?: string }
  addressComponent?: { adcode?: number | string; province?: string; city?: string; district?: string }
}

// Both belong to whoever runs the mall; a client without them offers regions to choose from.
const service = process.env.EXPO_PUBLIC_PLACE_SERVICE ?? ''
const tiles = process.env.EXPO_PUBLIC_MAP_TILES ?? ''

export const hasPlaces = !!service

/** The address of the map's tiles, with {z}, {x} and {y} for their numbers; nothing without a map. */
export const getMapTiles = async () => (tiles ? whole(tiles) : null)

export const getNearBy = ({ longitude, latitude }: MapPoint) => ask('near', { longitude, latitude })
export const placeSearch = (keyword: string) => ask('search', { keyword })

export const transChosenPoi = ({ name, address = '', longitude, latitude, ...poi }: PoiRecord): PositionRecord => ({
  address,
  longitude,
  latitude,
  poi: { name, address, longitude, latitude },
  addressComponent: { adcode: Number(poi.adcode), province: poi.province, city: poi.city, district: poi.district },
})

/** The service may be anybody's: it gets nothing of the session. */
async function ask(operation: 'near' | 'search', query: Record<string, string | number>): Promise<{ pois: PoiRecord[] }> {
  if (!service) return { pois: [] }
  const words = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  try {
    const response = await fetch(`${await whole(service)}/${operation}?${words.join('&')}`, { credentials: 'omit' })
    if (!response.ok) throw new Error(response.statusText)
    const { pois }: { pois?: PoiRecord[] } = await response.json()
    return { pois: pois ?? [] }
  } catch {
    throw new RequestError('places.failed', '地点服务暂时不可用')
  }
}

/** A path alone is one of the mall's own. */
const whole = async (address: string) => (address.startsWith('/') ? (await getEnvAsync()).url + address : address)
