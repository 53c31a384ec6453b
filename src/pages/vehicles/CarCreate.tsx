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
          await createCar(values)
          NavigationService.pop()
        }}
      />
    </PageWrapper>
  )
}

const entries: Entry<Omit<DealerVehicle, 'id'>>[] = [
  { name: 'vehicleType', label: '车型', missing: true },
  { name: 'vehicleNo', label: '车牌', missing: '请输入车牌号' },
  { name: 'loadCapacity', label: '载重', kind: 'number', unit: '吨', missing: true },
  { name: 'driverName', label: '司机' },
  { name: 'driverContactPhone', label: '司机电话', kind: 'phone' },
]
