import { View } from 'react-native'
import { Checkbox } from '@/kit/Checkbox'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { SelectWarehouse } from '@/shared/goods/SelectWarehouse'
import { SkuQuantity } from '@/shared/goods/SkuQuantity'
import type { SaleStockEntry } from '@/shared/goods/saleStock'
import { FormatFee } from '@/shared/prices/FormatFee'
import { costOf, limitsOf, unitsOf } from './quantities'
import type { ContractSkuLine } from './service'

/** `quantity` is in sale units, regardless of the selected unit. */
export type LineChoice = { isChecked: boolean; quantity: number; unitId?: number }

type Props = {
  line: ContractSkuLine
  choice: LineChoice
  /** The warehouse that ships the goods. */
  place?: SaleStockEntry
  address?: MallAddress
  onChange: (change: Partial<LineChoice>) => void
  onPlace: (place: SaleStockEntry) => void
}

/** Goods of a contract, to be ordered. */
export function ContractLine({ line, choice: { isChecked, quantity, unitId }, place, address, onChange, onPlace }: Props) {
  const { sku = {}, skuPrc, shopSkuId } = line
  const units = unitsOf(sku)
  return (
    <View style={styles.card}>
      <Checkbox checked={isChecked} label={sku.outerName} style={styles.check} onChange={next => onChange({ isChecked: next })}>
        <View style={styles.goods}>
          <GoodsRow
            size={72}
            image={sku.image}
            name={sku.outerName}
            variant={sku.specification || '-'}
            price={skuPrc ?? {}}
            figures={[!!sku.salePrcUnit?.unitName && `/${sku.salePrcUnit.unitName}`]}
          />
        </View>
      </Checkbox>
      <View style={styles.place}>
        <Text style={styles.label}>发货地</Text>
        <SelectWarehouse
          inForm
          question="选择发货地"
          shopSkuId={shopSkuId}
          address={address}
          storeInfo={place}
          updateWarehouse={onPlace}
        />
      </View>
      <SkuQuantity
        showsMost
        quantity={quantity}
        limits={limitsOf(line, place)}
        saleUnit={sku.saleUnit}
        units={units}
        unit={units.find(({ id }) => id === unitId)}
        onQuantity={next => onChange({ quantity: next })}
        onUnit={next => onChange({ unitId: next })}
      />
      <View style={styles.sum}>
        <FormatFee fee={costOf(quantity, line)} size={18} />
      </View>
    </View>
  )
}

const styles = createStyle({
  card: { padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  check: { alignItems: 'center' },
  goods: { flex: 1 },
  place: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 8 },
  label: { ...texts.body, color: '$colorBtnText' },
  sum: { alignItems: 'flex-end', marginTop: 8 },
})
