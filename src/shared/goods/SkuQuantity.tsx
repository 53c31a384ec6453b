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
  fromUnit,
  type OrderLimits,
  stepInUnit,
  toUnit,
  type Unit,
  unitInField,
} from '@/vocabulary/itemArithmetic'

type Props = {
  /** In sale units, one that can be ordered or none. */
  quantity: number
  limits: OrderLimits
  saleUnit?: Unit
  /** The units to count in, and the one that is counted in now. */
  units: readonly CountingUnit[]
  unit?: CountingUnit
  /** How the item is sold: "WEIGH", say. */
  businessType?: string
  /** The smallest order, as the merchant words it. */
  initPurchase?: number
  /** Says how many may still be ordered. */
  showsMost?: boolean
  onQuantity: (quantity: number) => void
  onUnit: (id: number) => void
}

/** How many, counted in the unit that the buyer likes. What is ordered are whole sale units, and it always says how many. */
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
  // Nothing can be sent from some places.
  const [min, max] = [Math.min(limits.min, limits.max, quantity), limits.max].map(limit => toUnit(limit, counted))

  const wish = (shown: number | string) => fromUnit(Number(shown) || 0, counted)
  const leave = () => {
    if (typed && wish(typed) > limits.max) Toast.info(`最多可订${limits.max}${soldIn}`)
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
          behindUnit={unitInField(businessType, saleUnit, unit)}
          // Counted in sale units: a dozen steps of 0.083333 would not make a box.
          addValue={() => toUnit(quantity + limits.step, counted)}
          subValue={() => toUnit(quantity - limits.step, counted)}
          onChange={next => typeof next === 'number' && onQuantity(alignQuantity(wish(next), limits))}
          // A press on the sheet's button does not always leave the field first.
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
        起订倍数: {stepInUnit(limits.step, counted)}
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
