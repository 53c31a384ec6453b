import { NavigationContext } from '@react-navigation/native'
import { type ComponentProps, useContext, useEffect } from 'react'
import { TileMap } from '@/kit/TileMap'
import { Notice } from '@/shared/page/Notice'
import { useRecord } from '@/shared/reading/useRecord'
import { getMapTiles } from './places'

/** The map, or a notice if none is configured. */
export function PlaceMap(props: Omit<ComponentProps<typeof TileMap>, 'tiles'>) {
  const tiles = useRecord({ getData: getMapTiles, isPublic: true })
  const navigation = useContext(NavigationContext)
  // Since iOS 26, a swipe to the right goes back from anywhere on a page, not only from its edge. Here it moves the map.
  useEffect(() => navigation?.setOptions({ fullScreenGestureEnabled: false }), [navigation])
  if (tiles.data === null) return <Notice text="地图暂未开通" />
  return tiles.data ? <TileMap {...props} tiles={tiles.data} /> : null
}
