import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { lazySheet } from '@/shared/dialogs/lazySheet'
import { districtText } from '@/vocabulary/addresses'
import { isCustomerOrForeman } from '@/vocabulary/roles'
import { BarRow } from './BarRow'
import type { Choice } from './ChoiceSheets'
import { skuLabel } from './skuLabel'
import type { ItemDetail } from './useItemDetail'

type Props = {
  detail: ItemDetail
  choice?: Choice
  choose: (choice?: Choice) => void
  openSheet: () => void
}

/** Rows for the SKU, the warehouse, the delivery method and the address. */
export function ChoiceRows({ detail, choice, choose, openSheet }: Props) {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const { sku, offer, store, method, address } = detail

  return (
    <View style={styles.card}>
      {/* Where the buyer may not buy the item, only another address can help. */}
      {offer.isAuthPass && (
        <>
          <BarRow label={formatMessage({ id: 'trade.itemDetail.Selected', defaultMessage: '已选' })} onPress={openSheet}>
            {skuLabel(sku)}
          </BarRow>
          {!isCustomerOrForeman(role) && (
            <BarRow
              hasLine
              label={formatMessage({ id: 'trade.itemDetail.ship', defaultMessage: '发货' })}
              onPress={() => choose('store')}
            >
              {districtText(store?.address?.districtList, ' ', 4)}
            </BarRow>
          )}
          <BarRow
            hasLine
            label={formatMessage({ id: 'trade.itemDetail.delivery', defaultMessage: '配送' })}
            onPress={() => choose('way')}
          >
            {method?.label}
          </BarRow>
        </>
      )}
      <BarRow
        hasLine={offer.isAuthPass}
        label={formatMessage({ id: 'trade.itemDetail.Send', defaultMessage: '送至' })}
        onPress={() => choose('address')}
      >
        {address.districtList?.length ? (
          <Text numberOfLines={1} style={styles.place}>
            {districtText(address.districtList, ' ')}
          </Text>
        ) : (
          <Text style={[styles.place, styles.missing]}>请选择收货地址</Text>
        )}
        <StockHint detail={detail} />
      </BarRow>

      <ChoiceSheets {...{ detail, choice }} visible={!!choice} onClose={() => choose(undefined)} />
    </View>
  )
}

/** Stock of one warehouse. Shows the number only when it is low. */
function StockHint({ detail: { inStock: stock, offer, isCurrent } }: { detail: ItemDetail }) {
  const { stockHintQty = 0 } = offer.storeInfo ?? {}
  const text = stock === -1 ? '暂无库存' : stock < stockHintQty ? `库存: ${stock}` : stock > 0 ? '有货' : '库存不足'
  return <Text style={[styles.stock, stock > 0 && styles.inStock, !isCurrent && styles.stale]}>{text}</Text>
}

const ChoiceSheets = lazySheet(() => import('./ChoiceSheets').then(part => part.ChoiceSheets))

const styles = createStyle({
  card: { marginTop: 8, backgroundColor: '$white' },
  place: { fontSize: 14, lineHeight: 22, color: '$colorText' },
  missing: { color: '$colorTextPlaceholder' },
  stock: { fontSize: 12, lineHeight: 18, color: '$colorTextAssist' },
  inStock: { color: '$primaryColor' },
  stale: { opacity: 0.4 },
})
