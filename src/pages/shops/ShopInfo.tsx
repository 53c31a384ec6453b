import { ScrollView, View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ShopInfoHeader } from '@/shared/goods/ShopInfoHeader'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { getShopInfo, hasPlaceOnMap } from './service'

export default function ShopInfo() {
  const { shopId } = useParams('ShopInfo')
  const shop = useRecord({ getData: getShopInfo, args: shopId, enabled: !!shopId })
  return (
    <PageWrapper title="店铺信息">
      <Answer of={shop} emptyLabel="该店铺不存在">
        {shop => (
          <ScrollView>
            <ShopInfoHeader shopInfo={shop} showIcon={false} />
            <View style={styles.card}>
              {rows.map(({ label, field }) => (
                <View key={field} style={styles.row}>
                  <Text style={styles.label}>{label}</Text>
                  <Text selectable style={styles.value}>
                    {shop[field]}
                  </Text>
                  {field === 'fullAddress' && hasPlaceOnMap(shop) && (
                    <Pressable
                      accessibilityRole="link"
                      label="在地图上查看"
                      onPress={() => NavigationService.navigate('ShopMap', { shopId })}
                    >
                      <Icon type="address" size={20} color={themes.$primaryColor} />
                    </Pressable>
                  )}
                </View>
              ))}
            </View>
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

const rows: { label: string; field: 'siteName' | 'mallContactWay' | 'fullAddress' | 'shopDscp' }[] = [
  { label: '店铺名称', field: 'siteName' },
  { label: '联系方式', field: 'mallContactWay' },
  { label: '店铺地址', field: 'fullAddress' },
  { label: '店铺简介', field: 'shopDscp' },
]

const styles = createStyle({
  card: {
    marginHorizontal: 12,
    marginVertical: 8,
    paddingVertical: 8,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  row: { flexDirection: 'row', paddingHorizontal: 12, paddingVertical: 8 },
  label: { ...texts.body, width: 112, color: '$colorTextAssist' },
  value: { ...texts.body, flex: 1 },
})
