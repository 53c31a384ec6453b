import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Badge } from '@/kit/Badge'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useInsets } from '@/kit/useInsets'
import { SearchPill } from '@/shared/lists/SearchPill'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import type { Shared } from '@/shared/sharing/shared'
import { useShare } from '@/shared/sharing/useShare'
import { SHOP_TYPE } from '@/vocabulary/shops'

export type Anchor = 'item' | 'detail'
const HEADER_HEIGHT = 44
/** The tabs overlap the top of the scroll view. */
export const TABS_HEIGHT = 32

/** Header actions that work before the item has loaded. */
export type HeaderActions = {
  /** What the share button shares. */
  shared: Shared
  onMore: () => void
}
type Props = HeaderActions & {
  /** The section in view. Undefined while the pictures are in view, which hides the tabs. */
  anchor?: Anchor
  onAnchor?: (anchor: Anchor) => void
}

/** Search, cart and menu, and below them the section tabs once the pictures have scrolled away. */
export function Header({ anchor, onAnchor, shared, onMore }: Props) {
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  const { cartCount } = useCommonData()
  const share = useShare()

  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <View style={styles.bar}>
        <IconButton
          type="left"
          label={formatMessage({ id: 'common.header.back', defaultMessage: '返回' })}
          onPress={() => NavigationService.pop()}
        />
        <SearchPill style={styles.search} onPress={() => NavigationService.navigate('SearchPop', { from: '商品详情页' })} />
        <Badge text={cartCount || undefined} containerStyle={styles.count}>
          <IconButton
            type="shopping-cart"
            label={formatMessage({ id: 'common.viewMoreModal.cartBtn', defaultMessage: '购物车' })}
            onPress={() => NavigationService.navigate('Cart', { businessType: SHOP_TYPE.b2b })}
          />
        </Badge>
        <IconButton type="share" label="分享" onPress={() => share(shared)} />
        <IconButton
          type="more"
          label={formatMessage({ id: 'common.viewMoreModal.viewMore', defaultMessage: '更多' })}
          onPress={onMore}
        />
      </View>
      {anchor && (
        <View role="tablist" style={[styles.tabs, { top: top + HEADER_HEIGHT }]}>
          {anchors.map(({ key, text }) => (
            <Pressable key={key} role="tab" aria-selected={key === anchor} style={styles.tab} onPress={() => onAnchor?.(key)}>
              <Text style={[styles.tabText, key === anchor && styles.current]}>{formatMessage(text)}</Text>
            </Pressable>
          ))}
        </View>
      )}
    </View>
  )
}

const IconButton = ({ type, label, onPress }: { type: IconName; label: string; onPress: () => void }) => (
  <Pressable label={label} style={styles.button} onPress={onPress}>
    <Icon type={type} size={24} color={themes.$colorBtnText} />
  </Pressable>
)

const anchors = [
  { key: 'item', text: { id: 'trade.itemDetail.commodity', defaultMessage: '商品' } },
  { key: 'detail', text: { id: 'trade.itemDetail.forMoreInformation', defaultMessage: '详情' } },
] as const

const styles = createStyle({
  header: { zIndex: 1, backgroundColor: '$colorBackground' },
  bar: { flexDirection: 'row', alignItems: 'center', height: HEADER_HEIGHT, paddingHorizontal: 4 },
  search: { marginHorizontal: 4, backgroundColor: '$white' },
  button: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
  count: { top: 3, right: -2, borderColor: '$colorBackground', backgroundColor: '$primaryColor' },
  tabs: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    height: TABS_HEIGHT,
    backgroundColor: '$colorBackground',
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tabText: { fontSize: 14, lineHeight: 20, color: '$colorBtnText' },
  current: { fontWeight: '700', color: '$primaryColor' },
})
