import { getEnvAsync } from '@/core/environment'
import { fetchText, RequestError } from '@/core/request'
import type { MapPoint } from '@/kit/mapGrid'

/** A place as the place service returns it. */
export type PoiRecord = MapPoint & {
  id: string
  name: string
  address?: string
  /** The code of the district. */
  adcode: number | string
  province?: string
  city?: string
  district?: string
}

/** The user's position or a place chosen for delivery. */
export type PositionRecord = Partial<MapPoint> & {
  address?: string
  poi?: Partial<MapPoint> & { name?: string; address?: string }
  addressComponent?: { adcode?: number | string; province?: string; city?: string; district?: string }
}

// Both services are optional. Without them, users choose a region from a list.
const service = process.env.EXPO_PUBLIC_PLACE_SERVICE ?? ''
const tiles = process.env.EXPO_PUBLIC_MAP_TILES ?? ''

export const hasPlaces = !!service

/** The URL template of the map tiles with {z}, {x} and {y}; null if there is no map. */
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

/** The service may belong to a third party, so the request contains no credentials. */
async function ask(operation: 'near' | 'search', query: Record<string, string | number>): Promise<{ pois: PoiRecord[] }> {
  if (!service) return { pois: [] }
  const words = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  try {
    const address = `${await whole(service)}/${operation}?${words.join('&')}`
    const { response, text } = await fetchText(address, { credentials: 'omit' })
    if (!response.ok) throw new Error(response.statusText)
    const { pois }: { pois?: PoiRecord[] } = JSON.parse(text)
    return { pois: pois ?? [] }
  } catch {
    throw new RequestError('places.failed', '地点搜索暂时不可用，请稍后重试')
  }
}

/** Resolves paths against the backend's address. */
const whole = async (address: string) => (address.startsWith('/') ? (await getEnvAsync()).url + address : address)
