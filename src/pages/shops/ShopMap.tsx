import { View } from 'react-native'
import type { MapPoint } from '@/kit/mapGrid'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { PlaceMap } from '@/shared/addresses/PlaceMap'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { districtText } from '@/vocabulary/addresses'
import { getShopInfo, hasPlaceOnMap } from './service'

export default function ShopMap() {
  const { shopId } = useParams('ShopMap')
  const shop = useRecord({ getData: getShopInfo, args: shopId, enabled: !!shopId })
  return (
    <PageWrapper title="店铺地图">
      <Answer of={shop} emptyLabel="该店铺不存在">
        {shop =>
          hasPlaceOnMap(shop) ? (
            <ShopMapView
              center={{ latitude: Number(shop.siteLatitude), longitude: Number(shop.siteLongitude) }}
              shopName={shop.siteName}
              shopAddress={districtText(shop.districtList, '', 4) + (shop.siteAddress ?? '')}
            />
          ) : (
            <Notice text="该店铺暂未标注位置" />
          )
        }
      </Answer>
    </PageWrapper>
  )
}

type Props = { center: MapPoint; shopName?: string; shopAddress: string }

const ShopMapView = ({ center, shopName = '', shopAddress }: Props) => (
  <View style={styles.page}>
    <PlaceMap
      center={center}
      label={`${shopName}的位置`}
      style={styles.map}
      marker={{ at: center, content: <Icon type="address" size={42} color={themes.$primaryColor} /> }}
    />
    <View style={styles.card}>
      <Text style={texts.title}>{shopName}</Text>
      <Text selectable style={styles.address}>
        {shopAddress}
      </Text>
    </View>
  </View>
)

const styles = createStyle({
  page: { flex: 1 },
  map: { flex: 1 },
  card: { gap: 4, padding: 16, backgroundColor: '$white' },
  address: { ...texts.body, color: '$colorBtnText' },
})
