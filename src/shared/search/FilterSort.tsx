import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Popover } from '@/kit/Popover/Popover'
import { PopoverItem } from '@/kit/Popover/PopoverItem'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useDistributor } from '@/shared/affiliates/distributor'
import { Icon } from '@/shared/pictures/Icon'
import { FilterBtn } from './FilterBtn'
import { useSearch } from './SearchContext'
import { type Sort, toRoute } from './searchArgs'

type Props = { itemCols: number; changeItemCols: () => void }

/** The sort order and the number of columns. Changing the order replaces the page. */
export function FilterSort({ itemCols, changeItemCols }: Props) {
  const { formatMessage } = useIntl()
  const { args, mode, inShop } = useSearch()
  const { virtualShopId } = useDistributor()
  const sort = args.itemSearchSortDict
  const isByPrice = sort === 'PRICE_ASC' || sort === 'PRICE_DESC'

  const sortBy = (itemSearchSortDict: Sort | '') => {
    const route = inShop ? 'ShopHome' : mode === 'distribution' ? 'DistributionSearch' : 'Search'
    NavigationService.replace(route, toRoute({ ...args, itemSearchSortDict, pageNo: 1, selectKey: inShop ? 'item' : '' }))
  }

  const general = sort === 'NEW_ITEM_DESC' ? orders.newest : orders.usual
  return (
    <View style={styles.bar}>
      {mode !== 'shop' && (
        <>
          <Popover
            label={formatMessage(general.title)}
            placement="bottom-left"
            style={styles.share}
            styles={{ anchor: styles.anchor }}
            overlay={Object.values(orders).map(order => (
              <PopoverItem key={order.sort} text={formatMessage(order.title)} onPress={() => sortBy(order.sort)} />
            ))}
          >
            <View style={styles.order}>
              <Text style={[styles.text, !isByPrice && styles.chosen]}>{formatMessage(general.name)}</Text>
              <Icon type="down" size={14} style={isByPrice ? styles.icon : styles.chosen} />
            </View>
          </Popover>
          <Pressable
            style={[styles.share, styles.order]}
            aria-pressed={isByPrice}
            onPress={() => sortBy(sort === 'PRICE_ASC' ? 'PRICE_DESC' : 'PRICE_ASC')}
          >
            <Text style={[styles.text, isByPrice && styles.chosen]}>
              {formatMessage({ id: 'member.search.price', defaultMessage: '价格' })}
            </Text>
            <View>
              <Icon type="up-fills" size={12} style={sort === 'PRICE_ASC' ? styles.lit : styles.arrow} />
              <Icon type="down-fills" size={12} style={sort === 'PRICE_DESC' ? styles.lit : styles.arrow} />
            </View>
          </Pressable>
        </>
      )}
      {mode === 'distribution' ? (
        <Pressable
          label="我的店铺"
          style={styles.columns}
          onPress={() => NavigationService.navigate('DistributionShop', { shopId: virtualShopId })}
        >
          <Icon type="store" size={20} style={styles.icon} />
        </Pressable>
      ) : (
        <Pressable label={itemCols === 1 ? '双列显示' : '单列显示'} style={styles.columns} onPress={changeItemCols}>
          <Icon type={itemCols === 1 ? 'list-card' : 'list-row'} size={20} style={styles.icon} />
        </Pressable>
      )}
      {mode !== 'shop' && <FilterBtn />}
    </View>
  )
}

const orders = {
  usual: {
    sort: '',
    title: { id: 'member.search.comprehensiveRanking', defaultMessage: '综合排序' },
    name: { id: 'member.search.comprehensive', defaultMessage: '综合' },
  },
  newest: {
    sort: 'NEW_ITEM_DESC',
    title: { id: 'member.search.newGoodsFirst', defaultMessage: '新品优先' },
    name: { id: 'member.search.newGoods', defaultMessage: '新品' },
  },
} as const

const styles = createStyle({
  bar: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', backgroundColor: '$white' },
  share: { flex: 1 },
  anchor: { alignSelf: 'center' },
  order: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  text: { fontSize: 14, color: '$colorText' },
  chosen: { color: '$primaryColor' },
  icon: { color: '$colorIconAssist' },
  arrow: { marginVertical: -2, color: '$colorIconAssist' },
  lit: { marginVertical: -2, color: '$primaryColor' },
  columns: {
    width: 56,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: 1,
    borderColor: '$lightGrayBorder',
  },
})
