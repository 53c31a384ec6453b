import { useState } from 'react'
import { View } from 'react-native'
import { refresh } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ActionRow } from '@/shared/cards/ActionRow'
import { useGrowingRows } from '@/shared/cards/useGrowingRows'
import { confirm } from '@/shared/dialogs/dialogs'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { type Option, useOptions } from '@/shared/dialogs/useOptions'
import { QuantityStepper } from '@/shared/goods/QuantityStepper'
import { Notice } from '@/shared/page/Notice'
import { AddressEditModal } from './AddressEditModal'
import { DeliveryLineCard } from './DeliveryLineCard'
import { maxQuantityOf, type PickUp } from './pickUp'
import { type DeliveryOrderLine, getDistrictByParentId } from './service'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** The pick-up order for which goods are being selected, and the selection once it is confirmed. */
    deliveryOrderData?: { shopId: number; lines: DeliveryOrderLine[]; chosen?: DeliveryOrderLine[] }
  }
}

type Props = {
  shops: readonly Option<number>[]
  /** The goods are taken as ordered, so none can be added. */
  isInstant: boolean
  pickUp: PickUp
  /** Inputs may report changes late, so every change is applied to the current lines. */
  onChange: (change: (lines: DeliveryOrderLine[]) => DeliveryOrderLine[]) => void
}

/** The goods of a pick-up order, their quantities and destinations. */
export function LinesStep({ shops, isInstant, pickUp, onChange }: Props) {
  const { lines, shopId = 0 } = pickUp
  const add = async () => {
    await refresh('deliveryOrderData', { shopId, lines })
    NavigationService.navigate('DeliveryProductSelect')
  }
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {shops.find(({ value }) => value === shopId)?.label}
      </Text>
      {useGrowingRows(lines).map(line => (
        <Line key={line.tradeOrderLineId} line={line} isInstant={isInstant} onChange={onChange} />
      ))}
      {!lines.length && <Notice text="暂无产品信息" />}
      {!isInstant && (
        <Button rank="page" style={styles.add} onPress={() => add()}>
          添加产品
        </Button>
      )}
    </View>
  )
}

type LineProps = Pick<Props, 'isInstant' | 'onChange'> & { line: DeliveryOrderLine }

/** Re-renders only when its own line changes, so nothing in here may depend on the other lines. */
function Line({ line, isInstant, onChange }: LineProps) {
  const { tradeOrderLineId: id } = line
  const change = (changes: Partial<DeliveryOrderLine>) =>
    onChange(current => current.map(other => (other.tradeOrderLineId === id ? { ...other, ...changes } : other)))
  const remove = async () => {
    if (await confirm('删除产品', '确认删除该行产品信息'))
      onChange(current => current.filter(other => other.tradeOrderLineId !== id))
  }
  return (
    <DeliveryLineCard line={line} mode={isInstant ? 'instant' : 'entering'}>
      <LineControls line={line} isInstant={isInstant} onChange={change} onRemove={isInstant ? undefined : remove} />
    </DeliveryLineCard>
  )
}

type ControlsProps = {
  line: DeliveryOrderLine
  isInstant: boolean
  onChange: (changes: Partial<DeliveryOrderLine>) => void
  onRemove?: () => unknown
}

function LineControls({ line, isInstant, onChange, onRemove }: ControlsProps) {
  const [open, setOpen] = useState<'area' | 'address'>()
  const areas = useOptions(() => getDistrictByParentId(line.receivingCity?.id), open === 'area')
  const chooseArea = (id: number) => {
    const districtName = areas.data?.find(({ value }) => value === id)?.label
    onChange({ receivingArea: { id, districtName, districtLevel: 3 } })
  }
  return (
    <>
      <View style={styles.quantity}>
        <Text style={texts.detail}>本次提货</Text>
        <QuantityStepper
          label={`${line.skuName ?? ''}本次提货数量`}
          value={line.thisDeliveryNum}
          max={maxQuantityOf(line, isInstant)}
          unit={line.stockUnitName}
          verb="提"
          isPrompt
          onChange={thisDeliveryNum => onChange({ thisDeliveryNum })}
        />
      </View>
      <ActionRow
        rank="line"
        actions={[
          { label: '删除', when: onRemove, press: () => onRemove?.() },
          { label: '修改收货地区', press: () => setOpen('area') },
          { label: '修改详细地址', press: () => setOpen('address') },
        ]}
      />
      <RadioSelectModal
        title="修改收货地区"
        visible={open === 'area'}
        {...areas}
        value={line.receivingArea?.id}
        hasButton={false}
        onChange={chooseArea}
        onClose={() => setOpen(undefined)}
      />
      {open === 'address' && (
        <AddressEditModal
          address={line.fullReceivingAddress}
          onChange={fullReceivingAddress => onChange({ fullReceivingAddress })}
          onClose={() => setOpen(undefined)}
        />
      )}
    </>
  )
}

const styles = createStyle({
  card: { padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  title: texts.title,
  add: { marginTop: 12 },
  quantity: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 4 },
})
