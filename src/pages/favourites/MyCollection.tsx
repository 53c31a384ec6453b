import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { confirm } from '@/shared/dialogs/dialogs'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { PagedList } from '@/shared/lists/PagedList'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { attributesText } from '@/vocabulary/items'
import { deleteCollection, type FavouriteSku, getUserCollection } from './service'

/** The buyer's favourites. */
export default function MyCollection() {
  const { formatMessage } = useIntl()
  const remove = useAction(async (id: number, reread: () => unknown) => {
    await deleteCollection(id)
    await reread()
    Toast.success(formatMessage({ id: 'member.myCollection.deleteOk', defaultMessage: '取消收藏成功' }))
  })
  const question = formatMessage({ id: 'trade.collection.cancel', defaultMessage: '确定取消该收藏？' })
  return (
    <PageWrapper title={formatMessage({ id: 'member.myCollection.myCollection', defaultMessage: '我的收藏' })}>
      <PagedList
        getData={getUserCollection}
        query={{}}
        isOnShow={false}
        hasPictures
        emptyLabel={formatMessage({ id: 'member.myCollection.noCollection', defaultMessage: '收藏为空' })}
        renderItem={(favourite, { refresh }) => (
          <Favourite
            favourite={favourite}
            onRemove={async () => (await confirm(question)) && remove.run(favourite.id, refresh)}
          />
        )}
      />
      <PageSpinner visible={remove.busy} />
    </PageWrapper>
  )
}

function Favourite({ favourite: { item, shop, sku }, onRemove }: { favourite: FavouriteSku; onRemove: () => void }) {
  return (
    <View style={styles.card}>
      <GoodsRow
        image={item?.mainImage}
        name={sku?.name || '-'}
        variant={attributesText(sku?.attributes, ';')}
        onPress={() => NavigationService.push('ItemDetail', { itemId: item?.id, shopId: shop?.id })}
      >
        <View style={styles.shop}>
          <Icon type="dianpu" size={14} color={themes.$colorTextNote} />
          <Text numberOfLines={1} style={styles.shopName}>
            {shop?.shopName || '-'}
          </Text>
        </View>
      </GoodsRow>
      <Pressable label="取消收藏" style={styles.remove} onPress={onRemove}>
        <Icon type="delete" size={18} color={themes.$colorTextNote} />
      </Pressable>
    </View>
  )
}

const styles = createStyle({
  // Leaves room for the delete button.
  card: { marginTop: 8, padding: 12, paddingRight: 44, borderRadius: '$radius_common', backgroundColor: '$white' },
  shop: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 'auto' },
  shopName: { ...texts.note, flexShrink: 1 },
  remove: { position: 'absolute', top: 0, right: 0, width: 42, height: 42, alignItems: 'center', justifyContent: 'center' },
})
