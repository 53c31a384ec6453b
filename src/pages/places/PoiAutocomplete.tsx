import { type ReactNode, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'
import { hasPlaces, type PoiRecord, placeSearch } from '@/shared/addresses/places'
import { SearchBar } from '@/shared/lists/SearchBar'
import { Failed } from '@/shared/page/Notice'
import { Icon } from '@/shared/pictures/Icon'
import { useDebounced } from '@/shared/reading/useDebounced'
import { useRecord } from '@/shared/reading/useRecord'
import { PoiItem } from './PoiItem'

type Props = {
  /** Replaces the header, including its back button. */
  isHeader?: boolean
  handleChoose: (poi: PoiRecord) => void
  /** The page that the results cover. */
  children: ReactNode
}

/** Searches for places by name. Without a place service it renders only its children. */
export function PoiAutocomplete({ isHeader = false, handleChoose, children }: Props) {
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  /** Undefined after a place was selected: the text stays, but the results close. */
  const [typed, setTyped] = useState<string>()
  const keyword = useDebounced(typed)?.trim()
  const found = useRecord({
    getData: placeSearch,
    args: keyword ?? '',
    enabled: keyword !== undefined,
    keepsFormer: true,
    isPublic: true,
  })
  const pois = found.data?.pois ?? []
  const isFinding = typed !== undefined && (pois.length > 0 || found.failed)
  return (
    <>
      <View style={[styles.bar, isHeader && { paddingTop: top, paddingLeft: 0 }]}>
        {isHeader && (
          <Pressable
            label={formatMessage({ id: 'common.header.back', defaultMessage: '返回' })}
            style={styles.back}
            onPress={() => NavigationService.goBack()}
          >
            <Icon type="left" size={24} color={themes.$colorIconBase} />
          </Pressable>
        )}
        {hasPlaces && (
          <SearchBar
            placeholder={formatMessage({ id: 'address.poiPicker.SearchPlaceholder', defaultMessage: '请输入收货地址' })}
            wrapperStyle={styles.search}
            onChange={setTyped}
            onClear={() => setTyped('')}
          />
        )}
      </View>
      <View style={styles.page}>
        <View collapsable={false} style={styles.page} aria-hidden={isFinding}>
          {children}
        </View>
        {isFinding && (
          <ScrollView style={styles.found} keyboardShouldPersistTaps="handled">
            {found.failed ? (
              <Failed onRetry={found.refresh} />
            ) : (
              pois.map((poi, index) => (
                <PoiItem
                  key={poi.id}
                  item={poi}
                  isFirst={index === 0}
                  handleClick={chosen => {
                    setTyped(undefined)
                    handleChoose(chosen)
                  }}
                />
              ))
            )}
          </ScrollView>
        )}
      </View>
    </>
  )
}

const styles = createStyle({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, backgroundColor: '$white' },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  search: { flex: 1, height: 44, paddingHorizontal: 0, paddingVertical: 5 },
  page: { flex: 1 },
  found: { ...StyleSheet.absoluteFill, backgroundColor: '$white' },
})
