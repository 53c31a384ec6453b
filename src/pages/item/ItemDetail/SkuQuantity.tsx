import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { Stepper } from '@/kit/Stepper'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useFollowed } from '@/kit/useFollowed'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { Icon } from '@/shared/pictures/Icon'
import { alignQuantity, fromUnit, stepInUnit, toUnit } from '@/vocabulary/itemArithmetic'
import { ITEM_BUSINESS_TYPE_DICT } from '@/vocabulary/items'
import type { ItemDetail } from './useItemDetail'

/** How many, counted in the unit that the buyer likes. What is ordered are whole sale units. */
export function SkuQuantity({ detail }: { detail: ItemDetail }) {
  const { formatMessage } = useIntl()
  const [isChoosing, setChoosing] = useState(false)
  const { item, offer, units, unit, setUnit, limits, quantity, setQuantity } = detail
  const counted = unit ?? none
  /** A number, or the text that is being typed. */
  const [shown, show] = useFollowed<number | string>(toUnit(quantity, counted))
  const saleUnit = offer.saleUnit?.unitName || '张'

  const commit = (wish: number) => {
    const next = alignQuantity(wish || 0, limits)
    show(toUnit(next, counted))
    setQuantity(next)
  }
  const min = toUnit(Math.min(limits.min, limits.max), counted)
  const max = toUnit(limits.max, counted)

  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <Text style={styles.title}>{formatMessage({ id: 'trade.itemDetail.quantity', defaultMessage: '数量' })}</Text>
        {!!item.initPurchase && (
          <Text style={styles.note}>
            {formatMessage(
              { id: 'trade.itemDetail.purchase', defaultMessage: '{initPurchase}个起购' },
              { initPurchase: item.initPurchase },
            )}
          </Text>
        )}
        <View style={styles.space} />
        <Stepper
          value={shown}
          min={min}
          max={max}
          disabled={!unit || min === max}
          decimalPlaces={6}
          style={styles.stepper}
          inputStyle={styles.input}
          behindUnit={item.businessTypeDict === ITEM_BUSINESS_TYPE_DICT.weight ? offer.saleUnit?.unitName : undefined}
          // Counted in sale units: a dozen steps of 0.083333 would not make a box.
          addValue={() => toUnit(quantity + limits.step, counted)}
          subValue={() => toUnit(quantity - limits.step, counted)}
          onChange={next => (typeof next === 'number' ? commit(fromUnit(next, counted)) : show(next))}
          onBlur={next => commit(fromUnit(Number(next), counted))}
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
      <Text style={styles.total}>
        起订倍数: {stepInUnit(limits.step, counted)}
        {unit?.name || '张'}
      </Text>
      <Text style={styles.total}>
        下单数量: {quantity}
        {saleUnit}
      </Text>
      <RadioSelectModal
        visible={isChoosing}
        title="单位切换"
        data={units.map(({ id, name }) => ({ value: id, label: name }))}
        value={unit?.id}
        onChange={setUnit}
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
