import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { rowsOf } from '@/core/operations'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { type DealerVehicle, getCarList } from '@/pages/vehicles/service'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { EntryForm, type EntryFormHandle } from '@/shared/forms/EntryForm'
import type { ControlProps, Entry } from '@/shared/forms/entries'
import { ChosenRow } from '@/shared/forms/FormRow'
import { useRecord } from '@/shared/reading/useRecord'
import { round } from '@/vocabulary/formatPrice'
import { MOBILE_NUMBER_REG } from '@/vocabulary/patterns'
import { LoadSummary } from './LoadSummary'
import { modeOf, type PickUp, remarksOf, type StepHandle, totalsOf } from './pickUp'
import type { VehicleTransportation } from './service'

/** Form values for the truck. */
type Carrier = Omit<VehicleTransportation, 'id' | 'vehicleType' | 'vehicle'> & { car: Partial<DealerVehicle>; remark?: string }

type Props = { ref: Ref<StepHandle>; pickUp: PickUp; onChange: (change: Partial<PickUp>) => void }

/** Selects the truck. If the shop uses its own, only a remark is needed. */
export function CarrierStep({ ref, pickUp, onChange }: Props) {
  const { lines, vehicle = {}, remark = remarksOf(lines) } = pickUp
  const { totalDeliveryWeight, totalDeliveryVolume } = totalsOf(lines)
  const form = useRef<EntryFormHandle<Carrier>>(null)
  const toPickUp = ({ remark: said, car, ...truck }: Partial<Carrier>): Partial<PickUp> => ({
    // Follows the selected goods until the user edits it.
    ...(said !== undefined && { remark: said }),
    vehicle: { ...vehicle, ...truck, ...(car && { vehicleType: car.vehicleType, vehicle: { id: car.id } }) },
  })
  useImperativeHandle(ref, () => ({
    check: async () => {
      const values = await form.current?.check()
      return values && toPickUp(values)
    },
  }))
  const change = (entered: Partial<Carrier>) => {
    const known = entered.car ? factsOf(entered.car) : {}
    if (entered.car) form.current?.enter(known)
    onChange(toPickUp({ ...entered, ...known }))
  }
  const car = vehicle.vehicleType ? { ...vehicle.vehicle, vehicleType: vehicle.vehicleType } : undefined
  return (
    <View style={styles.step}>
      <LoadSummary totalDeliveryWeight={totalDeliveryWeight} totalDeliveryVolume={totalDeliveryVolume.toFixed(2)} />
      <EntryForm<Carrier>
        ref={form}
        entries={modeOf(lines) === '02' ? ownTruck : shopsTruck}
        initialValues={{ ...vehicle, car, remark }}
        onChange={change}
      />
    </View>
  )
}

/** Prefills the form from one of the dealer's vehicles. Each value can be edited for this order. */
function factsOf(car: Partial<DealerVehicle & { fullCapacity: number }>): Partial<Carrier> {
  const { vehicleNo, driverName, driverContactPhone, loadCapacity, fullCapacity } = car
  return { vehicleNo, driverName, driverContactPhone, loadCapacity, fullCapacity, fullVolume: volumeOf(car) || undefined }
}

const volumeOf = ({ maxLength = 0, maxWidth = 0, maxHeight = 0 }: Partial<DealerVehicle>) =>
  round(maxLength * maxWidth * maxHeight, 6)

const remarkEntry: Entry<Carrier> = { name: 'remark', label: '订单需求', hint: '请输入' }

const shopsTruck: Entry<Carrier>[] = [{ title: '承运信息' }, { label: '配送方', value: '店铺配送' }, remarkEntry]

const ownTruck: Entry<Carrier>[] = [
  { title: '承运信息' },
  { name: 'carrier', label: '承运商' },
  { name: 'car', label: '选择车型', hint: '请选择', kind: 'own', element: CarField, missing: '请选择车型' },
  { name: 'vehicleNo', label: '车牌号', missing: '请输入车牌' },
  { name: 'driverName', label: '司机', missing: '请填写司机名称' },
  {
    name: 'driverContactPhone',
    label: '联系方式',
    kind: 'phone',
    missing: '请填写联系方式',
    wrong: phone => !MOBILE_NUMBER_REG.test(phone) && '请输入正确联系方式',
  },
  { name: 'loadCapacity', label: '车辆载重(t)', kind: 'number', missing: '请填写载重' },
  { name: 'fullCapacity', label: '车辆满载重量(t)', kind: 'number', missing: '请填写满载重量' },
  { name: 'fullVolume', label: '体积(m³)', kind: 'number', missing: '请填写体积' },
  remarkEntry,
]

/** Selects one of the dealer's vehicles, or adds a new one. */
function CarField({ value, onChange, ...row }: ControlProps<Partial<DealerVehicle>>) {
  const [isOpen, setOpen] = useState(false)
  const cars = useRecord({
    getData: async () => rowsOf(await getCarList({ pageSize: 100 })),
    enabled: isOpen,
    isOnShow: true,
  })
  const addCar = () => {
    setOpen(false)
    NavigationService.navigate('CarCreate')
  }
  const options = cars.data?.map(car => ({ value: car.id, labelRender: () => <Car car={car} /> }))
  return (
    <>
      <ChosenRow {...row} text={value?.vehicleType} onPress={() => setOpen(true)} />
      <RadioSelectModal
        title="选择车型"
        visible={isOpen}
        {...cars}
        data={options}
        value={value?.id}
        emptyLabel="暂无车辆信息"
        emptyAction={{ label: '新增车辆信息', press: addCar }}
        // Selecting the same vehicle again must not reset the edited values.
        onChange={id => id !== value?.id && onChange(cars.data?.find(car => car.id === id))}
        onClose={() => setOpen(false)}
      />
    </>
  )
}

const Car = ({ car }: { car: DealerVehicle }) => (
  <View style={styles.car}>
    <Text style={texts.body}>{`${car.vehicleType}(${car.vehicleNo})`}</Text>
    <Text style={texts.detail}>{`车辆载重：${car.loadCapacity ?? 0}t  |  体积：${volumeOf(car)}m³`}</Text>
    <Text style={texts.detail}>{`司机：${car.driverName ?? ''} ${car.driverContactPhone ?? ''}`}</Text>
  </View>
)

const styles = createStyle({ step: { gap: 8 }, car: { flex: 1, paddingVertical: 8, gap: 2 } })
