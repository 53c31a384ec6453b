import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { AddressSelectModal } from '@/shared/addresses/AddressSelectModal'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import type { SaleStock } from '@/shared/goods/itemSkus'
import { canShip } from '@/shared/goods/saleStock'
import { FormatFee } from '@/shared/prices/FormatFee'
import { districtText } from '@/vocabulary/addresses'
import { formatPrice, PRICE_DECIMALS } from '@/vocabulary/formatPrice'
import { getPriceByDeliveryType } from '@/vocabulary/itemArithmetic'
import type { ItemDetail } from './useItemDetail'

/** The rows that open a sheet. */
export type Choice = 'store' | 'way' | 'address'

type Props = { detail: ItemDetail; visible: boolean; choice?: Choice; onClose: () => void }

/** Sheets to choose the warehouse, the delivery method and the address. */
export function ChoiceSheets({ detail, choice, onClose }: Props) {
  const { formatMessage } = useIntl()
  const { offer, phase, stores, store, setStore, ways, method, setWay, address, setAddress } = detail
  // Auction prices do not depend on the delivery method.
  const priceOf = (way: string) => (phase ? undefined : getPriceByDeliveryType(offer.skuPrc, way))
  return (
    <>
      <RadioSelectModal
        hasButton={false}
        visible={choice === 'store'}
        title={formatMessage({ id: 'trade.order.logistics.senderArea', defaultMessage: '发货区域' })}
        data={stores.map(entry => ({ value: entry.storeHouseId ?? 0, label: placeOf(entry), disabled: !canShip(entry) }))}
        value={store?.storeHouseId}
        onChange={setStore}
        onClose={onClose}
      />
      <RadioSelectModal
        hasButton={false}
        visible={choice === 'way'}
        title={formatMessage({ id: 'trade.order.logistics.deliveryMethod', defaultMessage: '配送方式' })}
        data={ways.map(({ value, label }) => ({ value, labelRender: () => <Way label={label} price={priceOf(value)} /> }))}
        value={method?.value}
        onChange={setWay}
        onClose={onClose}
      />
      <AddressSelectModal visible={choice === 'address'} defaultValue={address} onChange={setAddress} onClose={onClose} />
    </>
  )
}

/** A delivery method with its price per sale unit. */
const Way = ({ label, price }: { label: string; price?: number }) => (
  <View style={styles.way}>
    <Text style={styles.place}>{label}</Text>
    {!!price && <FormatFee fee={formatPrice({ price, decimal: PRICE_DECIMALS })} precision={PRICE_DECIMALS} />}
  </View>
)

const placeOf = ({ address }: SaleStock) => districtText(address?.districtList, '', 4) + (address?.detailAddress ?? '')

const styles = createStyle({
  place: { fontSize: 14, lineHeight: 22, color: '$colorText' },
  way: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
})
