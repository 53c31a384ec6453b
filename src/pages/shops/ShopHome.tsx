import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { TabBar } from '@/kit/TabBar/TabBar'
import { useSyncedState } from '@/kit/useSyncedState'
import { ShopInfoHeader } from '@/shared/goods/ShopInfoHeader'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { FilterSort } from '@/shared/search/FilterSort'
import { ItemList } from '@/shared/search/ItemList'
import { SearchProvider, useSearch } from '@/shared/search/SearchContext'
import { DesignPage } from '@/storefront/DesignPage'
import { SHOP_TYPE } from '@/vocabulary/shops'
import { SearchHeader } from './SearchHeader'
import { getShopInfo, type ShopInfoRecord } from './service'

/** A shop with its designed page, its goods and its categories. */
export default function ShopHome() {
  return (
    <PageWrapper trackTitle="店铺页" forceInset={{ bottom: 'never' }}>
      <SearchProvider>
        <ShopHomeBody />
      </SearchProvider>
    </PageWrapper>
  )
}

function ShopHomeBody() {
  const { formatMessage } = useIntl()
  const { shopId, selectKey = 'home', keyword } = useParams('ShopHome')
  const { data: shop = {} } = useRecord({ getData: getShopInfo, args: shopId, isOnShow: true, enabled: !!shopId })
  const [tab, setTab] = useSyncedState(selectKey)

  // The categories only need the id, so they work even if the shop's record fails to load.
  const renderDesign = (name: string) => <ShopDesign path={`/shops/${shopId}/${name}`} shop={{ id: Number(shopId), ...shop }} />
  if (shop.shopType === SHOP_TYPE.o2o) {
    return (
      <>
        {renderDesign('index')}
        <CartButton shop={shop} />
      </>
    )
  }

  const tabs = [
    { key: 'home', title: formatMessage({ id: 'shop.basic.homePage', defaultMessage: '首页' }), icon: 'outlet' },
    { key: 'item', title: formatMessage({ id: 'shop.basic.item', defaultMessage: '商品' }), icon: 'shopping-bag' },
    { key: 'category', title: formatMessage({ id: 'shop.basic.classification', defaultMessage: '分类' }), icon: 'category' },
  ] as const
  return (
    <TabBar barTintColor={themes.$white} tintColor={themes.$primaryColor} unselectedTintColor={themes.$colorBtnText}>
      {tabs.map(({ key, title, icon }) => (
        <TabBar.Item
          key={key}
          title={title}
          icon={<Icon type={icon} size={22} color={themes.$colorBtnText} />}
          selectedIcon={<Icon type={`${icon}-fill`} size={22} color={themes.$primaryColor} />}
          selected={tab === key}
          onPress={() => setTab(key)}
        >
          <View style={styles.pane}>
            <SearchHeader keyword={keyword || shop.keyword} shopId={shopId} />
            {shop.id ? <ShopInfoHeader shopInfo={shop} /> : <View style={styles.card} />}
            {key === 'item' ? <ShopItems /> : renderDesign(key === 'home' ? 'index' : 'categories')}
          </View>
        </TabBar.Item>
      ))}
    </TabBar>
  )
}

const ShopDesign = ({ path, shop }: { path: string; shop: ShopInfoRecord }) => (
  <DesignPage
    path={path}
    shopInfo={shop}
    testID={path.endsWith('categories') ? 'shop-categories-container' : 'shop-home-container'}
  />
)

/** Results of searching the shop's goods. */
function ShopItems() {
  const { isSearching, rows } = useSearch()
  const [itemCols, setItemCols] = useState(2)
  return (
    <>
      <FilterSort itemCols={itemCols} changeItemCols={() => setItemCols(itemCols === 1 ? 2 : 1)} />
      <ItemList itemCols={itemCols} />
      <PageSpinner visible={isSearching && rows.length > 0} />
    </>
  )
}

/** Shops with delivery within the hour have their own cart. */
const CartButton = ({ shop: { id, shopType } }: { shop: ShopInfoRecord }) => (
  <Pressable label="购物车" style={styles.cart} onPress={() => NavigationService.navigate('Cart', { shopId: id, shopType })}>
    <Icon type="shopping-bag-fill" size={24} color={themes.$primaryColor} />
  </Pressable>
)

const styles = createStyle({
  /** Reserves the space of the shop card. */
  card: { height: 64 },
  pane: { flex: 1, backgroundColor: '$colorBackground' },
  cart: {
    position: 'absolute',
    right: 20,
    bottom: 20,
    zIndex: 98,
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
    borderWidth: 1,
    borderColor: 'rgba(0, 0, 0, 0.1)',
    backgroundColor: '$white',
  },
})
