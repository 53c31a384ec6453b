import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import type { MapPoint } from '@/kit/mapGrid'
import { createStyle } from '@/kit/style'
import { PlaceMap } from '@/shared/addresses/PlaceMap'
import { getNearBy, hasPlaces, type PoiRecord, transChosenPoi } from '@/shared/addresses/places'
import { useCommonPosition } from '@/shared/addresses/useCommonPosition'
import { Failed, Notice } from '@/shared/page/Notice'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useDebounced } from '@/shared/reading/useDebounced'
import { useRecord } from '@/shared/reading/useRecord'
import { PoiAutocomplete } from './PoiAutocomplete'
import { PoiItem } from './PoiItem'

/** Selects a place on the map for the address that is being edited. */
export default function PoiMapPicker() {
  const { addressId } = useParams('PoiMapPicker')
  if (hasPlaces) return <PlacesOnMap />
  const action = { label: '填写地址', press: () => NavigationService.replace('CreateAddress', { id: addressId }) }
  return (
    <PageWrapper title="选择位置">
      <Notice text="地图暂未开通，请手动填写地址" action={action} />
    </PageWrapper>
  )
}

function PlacesOnMap() {
  const { center, auto, addressId } = useParams('PoiMapPicker')
  const { autoPosition } = useCommonPosition()
  const start = pointIn(center) ?? (String(auto) === '1' ? pointOf(autoPosition) : undefined)
  const [moved, setMoved] = useState<{ from?: string; to: MapPoint }>()
  // A new starting point resets the map.
  const shown = moved && moved.from === keyOf(start) ? moved.to : start
  const settledPoint = useDebounced(keyOf(shown))
  const nearBy = useRecord({
    getData: (key: string) => getNearBy(pointIn(key) ?? DEFAULT_CENTER),
    args: settledPoint,
    enabled: !!settledPoint,
    keepsFormer: true,
    isPublic: true,
  })

  const choose = (chosen: PoiRecord) => {
    const { poi, address, addressComponent } = transChosenPoi(chosen)
    const point = { ...poi, address: address || chosen.name, adcode: addressComponent?.adcode }
    NavigationService.navigate('CreateAddress', { poi: JSON.stringify(point), id: addressId })
  }

  return (
    <PageWrapper trackTitle="选择POI">
      <PoiAutocomplete isHeader handleChoose={choose}>
        <PlaceMap
          center={start ?? DEFAULT_CENTER}
          label="地图，拖动选择位置"
          style={styles.map}
          onMove={to => setMoved({ from: keyOf(start), to })}
        >
          <View style={styles.center} pointerEvents="none">
            <Icon type="address" size={42} color="#1296fb" />
          </View>
        </PlaceMap>
        <ScrollView tabIndex={0} style={styles.list}>
          {nearBy.failed ? (
            <Failed onRetry={nearBy.refresh} />
          ) : (
            !nearBy.data?.pois.length && !nearBy.loading && <Notice text="拖动地图，选择附近的地点" />
          )}
          {nearBy.data?.pois.map((poi, index) => (
            <PoiItem key={poi.id} item={poi} isFirst={index === 0} isNearest={index === 0} handleClick={choose} />
          ))}
        </ScrollView>
      </PoiAutocomplete>
      <PageSpinner visible={nearBy.loading} />
    </PageWrapper>
  )
}

const DEFAULT_CENTER = { longitude: 116.4074, latitude: 39.9042 }

const keyOf = (point?: MapPoint) => (point ? `${point.longitude},${point.latitude}` : '')

function pointIn(text = ''): MapPoint | undefined {
  const [longitude = Number.NaN, latitude = Number.NaN] = text.split(',').map(Number)
  return pointOf({ longitude, latitude })
}

const pointOf = ({ longitude, latitude }: Partial<MapPoint> = {}) => (longitude && latitude ? { longitude, latitude } : undefined)

const styles = createStyle({
  map: { width: '100%', height: 340 },
  center: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  list: { flex: 1, backgroundColor: '$white' },
})
