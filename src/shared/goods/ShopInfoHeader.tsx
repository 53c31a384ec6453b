import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Icon } from '@/shared/pictures/Icon'
import { cdnPath } from '@/vocabulary/pictures'
import { type ShopKind, ShopTags } from './ShopTags'

export type ShopInfo = ShopKind & { id?: number; shopLogo?: string; siteName?: string }

/** A shop's header on its pages. The name links to the shop's details. */
export function ShopInfoHeader({ shopInfo = {}, showIcon = true }: { shopInfo?: ShopInfo; showIcon?: boolean }) {
  const { id, shopLogo, siteName } = shopInfo
  return (
    <View style={styles.row}>
      <CommonImage source={{ uri: cdnPath({ src: shopLogo, width: 40, height: 40 }) }} style={styles.logo} />
      <View style={styles.column}>
        <Pressable
          accessibilityRole={showIcon ? 'link' : undefined}
          disabled={!showIcon}
          style={styles.name}
          onPress={() => NavigationService.push('ShopInfo', { shopId: id })}
        >
          <Text numberOfLines={1} style={styles.text}>
            {siteName}
          </Text>
          {showIcon && <Icon type="right" size={16} color={themes.$colorIconAssist} />}
        </Pressable>
        <ShopTags shop={shopInfo} />
      </View>
    </View>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, backgroundColor: '$colorBackground' },
  logo: { width: 40, height: 40, borderRadius: '$radius_common', overflow: 'hidden' },
  column: { flex: 1, gap: 6 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4, alignSelf: 'flex-start', maxWidth: '100%' },
  text: { flexShrink: 1, fontSize: 16, lineHeight: 20, color: '$colorText' },
})
