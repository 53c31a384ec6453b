import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { refresh, useCommonData } from '@/core/commonData'
import { useEnv } from '@/core/environment'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { useUser } from '@/core/session'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { AddressCommonPicker } from '@/shared/addresses/AddressCommonPicker'
import { getParentDistrict } from '@/shared/addresses/addressBook'
import { isUsable, type MallAddress } from '@/shared/addresses/bookCalls'
import { setDeliveryAddress } from '@/shared/addresses/deliveryPlace'
import { getNearBy, hasPlaces, type PositionRecord, transChosenPoi } from '@/shared/addresses/places'
import { useCommonPosition } from '@/shared/addresses/useCommonPosition'
import { Failed } from '@/shared/page/Notice'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useIsShown, useLeave } from '@/shared/page/useLeave'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { changeSite } from '@/storefront/designPages'
import { districtText } from '@/vocabulary/addresses'
import { AddressItem } from './AddressItem'
import { PoiAutocomplete } from './PoiAutocomplete'
import { PoiItem } from './PoiItem'
import { getAddressList, regionToPosition, toDeliveryPlace, transAddressToPoi } from './service'

/** Selects the delivery location: one of the buyer's addresses, a place, a region, or the device's position. */
export default function PoiPicker() {
  const leave = useLeave()
  const isShown = useIsShown()
  const { formatMessage } = useIntl()
  const { b2bDesignHost } = useEnv()
  const user = useUser()
  const { deliveryAddress } = useCommonData()
  const place = deliveryAddress?.poiName || districtText(deliveryAddress?.districtList) || '请选择地区'
  const { autoPosition, loading, refresh: locate } = useCommonPosition()
  const addresses = useRecord({ getData: getAddressList, isOnShow: true, enabled: !!user })
  const { longitude, latitude } = autoPosition ?? {}
  const nearBy = useRecord({
    getData: getNearBy,
    args: { longitude: longitude ?? 0, latitude: latitude ?? 0 },
    enabled: hasPlaces && !!longitude && !!latitude,
    isPublic: true,
  })
  const pois = nearBy.data?.pois ?? []
  const failed = [addresses, nearBy].filter(part => part.failed)

  /** Prices follow the selected address, even if it cannot be delivered to. */
  const choose = useAction(async (position: PositionRecord, address?: MallAddress) => {
    const code = position.addressComponent?.adcode
    if (!address && !code) return Toast.info('无法识别所在地区，请手动选择')
    const districts = address?.districtList ?? (code ? await getParentDistrict(code) : [])
    // A user who has gone back may have chosen another address since.
    if (!isShown()) return
    await refresh('changedPosition', position)
    await setDeliveryAddress(address && isUsable(address) ? address : toDeliveryPlace(position, districts ?? []))
    changeSite({ scope: 'o2o', host: b2bDesignHost })
    leave()
  })
  const relocate = useAction(async () => {
    const position = await locate()
    if (position === 'refused') Toast.info('定位失败，请允许访问位置信息，或手动选择地区')
    else if (position === 'unknown') Toast.info('定位失败，请手动选择地区')
    else await choose.run(position)
  })

  return (
    <PageWrapper
      title={formatMessage({ id: 'address.poiPicker.title', defaultMessage: '选择收货地址' })}
      rightContent={
        <Pressable style={styles.create} onPress={() => NavigationService.navigate('CreateAddress')}>
          <Text style={texts.body}>{formatMessage({ id: 'address.poiPicker.createAddress', defaultMessage: '新建地址' })}</Text>
        </Pressable>
      }
    >
      <PoiAutocomplete handleChoose={poi => choose.run(transChosenPoi(poi))}>
        <View style={styles.position}>
          <AddressCommonPicker
            level={3}
            mustComplete
            label={`选择地区：${place}`}
            style={styles.region}
            childWrapStyle={styles.regionContent}
            handleOk={region => choose.run(regionToPosition(region))}
          >
            <Icon type="address" size={16} color={themes.$tagRedColor} />
            <Text numberOfLines={1} style={styles.place}>
              {place}
            </Text>
            <Icon type="down" size={12} color={themes.$tagRedColor} />
          </AddressCommonPicker>
          {hasPlaces && (
            <Pressable style={styles.relocate} onPress={() => relocate.run()}>
              <Icon type="positioning" size={16} color={themes.$tagRedColor} />
              <Text style={styles.red}>
                {formatMessage({ id: 'address.poiPicker.RetryPosition', defaultMessage: '重新定位' })}
              </Text>
            </Pressable>
          )}
        </View>
        <ScrollView>
          {!hasPlaces && <Text style={styles.title}>地点搜索暂未开通，请选择地区或收货地址</Text>}
          {!!user && <OwnAddresses addresses={addresses.data ?? []} onChoose={one => choose.run(transAddressToPoi(one), one)} />}
          {pois.length > 0 && (
            <>
              <Text style={styles.title}>
                {formatMessage({ id: 'address.poiPicker.nearByAddress', defaultMessage: '附近地址' })}
              </Text>
              <View style={styles.list}>
                {pois.map((poi, index) => (
                  <PoiItem
                    key={poi.id}
                    item={poi}
                    isFirst={index === 0}
                    isNearest={index === 0}
                    handleClick={chosen => choose.run(transChosenPoi(chosen))}
                  />
                ))}
              </View>
            </>
          )}
          {failed.length > 0 && <Failed onRetry={() => failed.forEach(part => void part.refresh())} />}
        </ScrollView>
      </PoiAutocomplete>
      <PageSpinner visible={choose.busy || relocate.busy || loading || addresses.loading || nearBy.loading} />
    </PageWrapper>
  )
}

/** Shows the first two addresses, and the others on request. */
function OwnAddresses({ addresses, onChoose }: { addresses: MallAddress[]; onChoose: (address: MallAddress) => void }) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  if (!addresses.length) return null
  return (
    <>
      <Text style={styles.title}>
        {formatMessage({ id: 'address.poiPicker.myDeliveryAddress', defaultMessage: '我的收货地址' })}
      </Text>
      <View style={styles.list}>
        {addresses.slice(0, isOpen ? undefined : 2).map((address, index) => (
          <AddressItem key={address.id} item={address} isFirst={index === 0} handleClick={onChoose} />
        ))}
        {addresses.length > 2 && (
          <Pressable aria-expanded={isOpen} style={styles.toggle} onPress={() => setOpen(!isOpen)}>
            <Text style={styles.toggleText}>{isOpen ? '隐藏' : '展开'}全部地址</Text>
            <Icon type={isOpen ? 'up' : 'down'} size={12} color={themes.$colorBtnText} />
          </Pressable>
        )}
      </View>
    </>
  )
}

const styles = createStyle({
  create: { height: 44, justifyContent: 'center', paddingHorizontal: 12 },
  position: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, backgroundColor: '$tagRedBg' },
  region: { flex: 1 },
  regionContent: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  place: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: '$tagRedColor' },
  relocate: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 16 },
  red: { fontSize: 14, lineHeight: 20, color: '$tagRedColor' },
  title: { ...texts.detail, paddingHorizontal: 12, paddingTop: 12, paddingBottom: 8 },
  list: { backgroundColor: '$white' },
  toggle: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginHorizontal: 12,
    borderTopWidth: 1,
    borderColor: '$colorBorder',
  },
  toggleText: texts.detail,
})
