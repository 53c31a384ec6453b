import { NavigationService } from '@/core/navigation'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { createCar, type DealerVehicle } from './service'

/** Enters a vehicle of the dealer's. */
export default function CarCreate() {
  return (
    <PageWrapper title="新建车辆">
      <RecordForm
        entries={entries}
        submitText="保存"
        onSubmit={async values => {
          await createCar(values as Omit<DealerVehicle, 'id'>)
          NavigationService.pop()
        }}
      />
    </PageWrapper>
  )
}

const isNumber = (text: string) => Number(text) > 0

const entries: Entry[] = [
  { name: 'vehicleType', label: '车型', missing: '请输入车型' },
  { name: 'vehicleNo', label: '车牌', missing: '请输入车牌号' },
  {
    name: 'loadCapacity',
    label: '载重',
    hint: '吨',
    missing: '请输入载重',
    wrong: '请输入正确的载重',
    isRight: isNumber,
    input: { keyboardType: 'decimal-pad' },
  },
  { name: 'driverName', label: '司机' },
  { name: 'driverContactPhone', label: '司机电话', input: { keyboardType: 'phone-pad' } },
]
