import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { Stepper } from '@/kit/Stepper'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { Icon } from '@/shared/pictures/Icon'
import {
  alignQuantity,
  type CountingUnit,
  formatStep,
  fromUnit,
  type OrderLimits,
  toUnit,
  type Unit,
  unitSuffix,
} from '@/vocabulary/itemArithmetic'

type Props = {
  /** In sale units: a valid quantity or 0. */
  quantity: number
  limits: OrderLimits
  saleUnit?: Unit
  /** The available units, and the selected one. */
  units: readonly CountingUnit[]
  unit?: CountingUnit
  /** How the item is sold, for example "WEIGH". */
  businessType?: string
  /** The minimum order as stated by the merchant, only for display. */
  initPurchase?: number
  /** Shows the remaining quantity that can be ordered. */
  showsMost?: boolean
  onQuantity: (quantity: number) => void
  onUnit: (id: number) => void
}

/** A quantity input in a unit of the buyer's choice. The order always consists of whole sale units, which are shown below. */
export function SkuQuantity({
  quantity,
  limits,
  saleUnit,
  units,
  unit,
  businessType,
  initPurchase,
  showsMost,
  onQuantity,
  onUnit,
}: Props) {
  const { formatMessage } = useIntl()
  const [isChoosing, setChoosing] = useState(false)
  const [typed, setTyped] = useState<string>()
  const counted = unit ?? none
  const soldIn = saleUnit?.unitName || '张'
  // `max` is 0 without stock.
  const [min, max] = [Math.min(limits.min, limits.max, quantity), limits.max].map(limit => toUnit(limit, counted))

  const wish = (shown: number | string) => fromUnit(Number(shown) || 0, counted)
  const leave = () => {
    if (typed && wish(typed) > limits.max) Toast.info(`最多可订${limits.max}${soldIn}`)
    // On phones, the keyboard covers the quantity below.
    else if (typed && wish(typed) !== quantity) Toast.info(`下单数量已调整为${quantity}${soldIn}`)
    setTyped(undefined)
  }

  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <Text style={styles.title}>{formatMessage({ id: 'trade.itemDetail.quantity', defaultMessage: '数量' })}</Text>
        {!!initPurchase && (
          <Text style={styles.note}>
            {formatMessage({ id: 'trade.itemDetail.purchase', defaultMessage: '{initPurchase}个起购' }, { initPurchase })}
          </Text>
        )}
        <View style={styles.space} />
        <Stepper
          value={typed ?? toUnit(quantity, counted)}
          min={min}
          max={max}
          disabled={!unit || min === max}
          decimalPlaces={6}
          style={styles.stepper}
          inputStyle={styles.input}
          behindUnit={unitSuffix(businessType, saleUnit, unit)}
          // Calculates in sale units: twelve steps of 0.083333 would not add up to a box.
          addValue={() => toUnit(quantity + limits.step, counted)}
          subValue={() => toUnit(quantity - limits.step, counted)}
          onChange={next => {
            if (typeof next !== 'number') return
            // On phones, pressing plus or minus does not blur the field.
            setTyped(undefined)
            onQuantity(alignQuantity(wish(next), limits))
          }}
          // Pressing the sheet's button may not blur the field first.
          onType={text => {
            setTyped(text)
            onQuantity(alignQuantity(wish(text), limits))
          }}
          onBlur={leave}
        />
        <Pressable
          label={`单位：${unit?.name ?? '-'}`}
          disabled={!units.length}
          style={styles.unit}
          onPress={() => setChoosing(true)}
        >
          <Text style={styles.unitText}>{unit?.name ?? '-'}</Text>
          <Icon type="down" size={12} color={themes.$colorTextNote} />
        </Pressable>
      </View>
      {showsMost && <Text style={styles.total}>{`剩余可下单数量: ${max}`}</Text>}
      <Text style={styles.total}>
        起订倍数: {formatStep(limits.step, counted)}
        {unit?.name || '张'}
      </Text>
      <Text style={styles.total}>
        下单数量: {quantity}
        {soldIn}
      </Text>
      <RadioSelectModal
        visible={isChoosing}
        title="单位切换"
        data={units.map(({ id, name }) => ({ value: id, label: name }))}
        value={unit?.id}
        onChange={onUnit}
        onClose={() => setChoosing(false)}
      />
    </View>
  )
}

const none = { id: 0, name: '', factor: 1 }

const styles = createStyle({
  block: { marginTop: 20, gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  title: texts.strong,
  note: { ...texts.detail, marginLeft: 8 },
  space: { flex: 1 },
  stepper: { alignSelf: 'center' },
  input: { width: 68 },
  unit: { flexDirection: 'row', alignItems: 'center', gap: 2, marginLeft: 8, minWidth: 36, height: 32 },
  unitText: { fontSize: 14, color: '$colorText' },
  total: { ...texts.detail, textAlign: 'right' },
})
