import { useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { func } from '@/core/operations'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { toPlace } from '@/shared/addresses/deliveryPlace'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { districtText } from '@/vocabulary/addresses'
import { canShip, type SaleStockEntry } from './saleStock'

type Props = {
  shopSkuId?: number
  address?: Partial<MallAddress>
  /** The selected warehouse. */
  storeInfo?: SaleStockEntry
  updateWarehouse: (chosen: SaleStockEntry) => void
  disabled?: boolean
  /** Rendered as a form field instead of a chip. */
  inForm?: boolean
  /** The prompt. If set, warehouses are listed with full address and name, because a district may have several. */
  question?: string
  style?: StyleProp<ViewStyle>
}

/** Shows the warehouse that ships the goods and lets the user choose another. */
export function SelectWarehouse({
  shopSkuId,
  address,
  storeInfo = {},
  updateWarehouse,
  disabled = false,
  inForm = false,
  question,
  style,
}: Props) {
  const [isOpen, setOpen] = useState(false)
  const stock = useRecord({ getData: getStoreListBySku, args: { id: shopSkuId, address }, enabled: isOpen })
  const found = stock.data?.saleStockList ?? []
  const reachable = found.filter(canShip)
  const options = reachable.length ? reachable : found
  const shown = options.length || !storeInfo.storeHouseId ? options : [storeInfo]
  const place = question ? addressOf(storeInfo) : placeOf(storeInfo)
  const hint = question ?? '请选择'

  return (
    <>
      <Pressable
        label={`发货区域：${place || hint}`}
        disabled={disabled}
        style={[inForm ? styles.field : styles.chip, style]}
        onPress={() => setOpen(true)}
      >
        <Text numberOfLines={1} style={inForm ? [styles.fieldText, !place && !disabled && styles.open] : styles.text}>
          {place || hint}
        </Text>
        {!(inForm && disabled) && (
          <Icon type={inForm ? 'right' : 'down'} size={inForm ? 16 : 12} color={themes.$colorIconAssist} />
        )}
      </Pressable>
      <RadioSelectModal
        {...stock}
        visible={isOpen}
        title={question ?? '发货区域'}
        value={storeInfo.storeHouseId}
        // Former stock may have been sold since.
        data={(stock.loading || stock.failed ? [] : shown).map(entry => ({
          value: entry.storeHouseId ?? -1,
          label: question ? [addressOf(entry), entry.saleStockName].filter(Boolean).join('-') : placeOf(entry),
          disabled: !entry.storeHouseId || !canShip(entry),
        }))}
        onClose={() => setOpen(false)}
        onChange={id => {
          const chosen = shown.find(({ storeHouseId }) => storeHouseId === id)
          updateWarehouse({ ...chosen, isCanOverSale: stock.data?.isCanOverSale })
        }}
      />
    </>
  )
}

const getStoreListBySku = ({ id, address = {} }: { id?: number; address?: Partial<MallAddress> }) =>
  func<{ saleStockList?: SaleStockEntry[]; isCanOverSale?: boolean }>('b2b_item_QuerySkuStoreInfoFunc', {
    id,
    address: toPlace(address),
  })

const placeOf = ({ address }: SaleStockEntry) => districtText(address?.districtList, '/', 4)
const addressOf = ({ address: { districtList, detailAddress = '' } = {} }: SaleStockEntry) =>
  districtText(districtList, '', 4) + detailAddress

const styles = createStyle({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 20,
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: '$lightGrayBackground',
  },
  text: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: '$gray' },
  field: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4, minHeight: 44 },
  fieldText: { flexShrink: 1, fontSize: 14, lineHeight: 20, textAlign: 'right', color: '#333' },
  open: { color: '$colorTextNote' },
})
