import { NavigationService } from '@/core/navigation'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { getShopInfo } from '@/pages/shops/service'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { cdnPath } from '@/vocabulary/pictures'

/** Links to the shop that sells the item. */
export function ShopBar({ shopId }: { shopId?: number }) {
  const { data: shop } = useRecord({ getData: getShopInfo, args: shopId, enabled: !!shopId })
  if (!shopId) return null
  const logo = cdnPath({ src: shop?.shopLogo, width: 40, height: 40 })
  return (
    <Pressable label={shop?.siteName ?? '店铺'} style={styles.row} onPress={() => NavigationService.push('ShopHome', { shopId })}>
      <CommonImage source={logo ? { uri: logo } : null} style={styles.logo} />
      <Text numberOfLines={1} style={styles.name}>
        {shop?.siteName}
      </Text>
      <Icon type="right" size={16} color={themes.$colorGrayText} />
    </Pressable>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: 8, padding: 12, backgroundColor: '$white' },
  logo: { width: 40, height: 40, borderRadius: 4 },
  name: { flex: 1, marginHorizontal: 8, fontSize: 16, lineHeight: 22, color: '$colorText' },
})
