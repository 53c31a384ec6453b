import { Linking, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { isNative } from '@/platform/flags'
import { Icon } from '@/shared/pictures/Icon'
import type { OrderShop } from './OrderShopName'

/** The shop where an order is picked up or a service takes place, with a call button. */
export function ShopDetail({ shop }: { shop: OrderShop }) {
  const { formatMessage } = useIntl()
  const { siteName, siteAddress, contactNumber: tel = '' } = shop
  const call = () => {
    // Opening hours may follow the number.
    const [number = tel] = tel.match(/\+?\d[\d -]*\d(?![\d:：点])/) ?? []
    if (isNative) void Linking.openURL(`tel:${number}`).catch(() => {})
    else {
      const content = formatMessage({ id: 'order.detail.contactShopTel', defaultMessage: '请自行拨打店铺电话: {tel}' }, { tel })
      // Leaves time to write the number down.
      Toast.info({ content, duration: 10, numberOfLines: 4 })
    }
  }
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <View style={styles.row}>
          <Icon type="outlet-fill" size={16} color={themes.$primaryColor} />
          <Text style={styles.name}>{siteName}</Text>
        </View>
        <Text style={styles.address}>{siteAddress}</Text>
      </View>
      <Pressable label="拨打店铺电话" style={styles.phone} onPress={call}>
        <Icon type="telephone" size={32} />
      </Pressable>
    </View>
  )
}

const styles = createStyle({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 8,
    marginHorizontal: 12,
    paddingVertical: 12,
    paddingLeft: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  texts: { flex: 1, gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...texts.strong, flexShrink: 1 },
  address: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  phone: {
    width: 58,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: 1,
    borderColor: '$colorBorder',
  },
})
