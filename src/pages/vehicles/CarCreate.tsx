import { Toast } from '@/kit/Toast'
import { telephone } from '@/shared/forms/keyboards'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { createCar, type DealerVehicle, editingCar, findByPlate, findCar, VEHICLE_MODELS } from './service'

export default function CarCreate() {
  const { id } = useParams('CarCreate')
  const edited = useRecord({ getData: findCar, args: id, enabled: !!id })
  return (
    <PageWrapper title={id ? '编辑车辆' : '新建车辆'}>
      {id ? (
        <Answer of={edited} emptyLabel="没有找到该车辆">
          {vehicle => <CarForm edited={vehicle} />}
        </Answer>
      ) : (
        <CarForm />
      )}
    </PageWrapper>
  )
}

type Vehicle = Omit<DealerVehicle, 'id'>

function CarForm({ edited }: { edited?: DealerVehicle }) {
  const leave = useLeave()
  const create = useCommit({ name: '新建车辆', send: createCar, find: findByPlate, resultPage: '车辆管理' })
  const save = async (vehicle: Vehicle) => {
    if (edited) await editingCar({ ...edited, ...vehicle })
    else await create(vehicle)
    Toast.success(edited ? '编辑成功' : '创建成功')
    leave()
  }
  return <RecordForm needsInput entries={entries} initialValues={edited} submitText="保存车辆信息" onSubmit={save} />
}

const entries: Entry<Vehicle>[] = [
  { name: 'vehicleModel', label: '车辆类型', kind: 'choice', options: VEHICLE_MODELS, missing: '请输入车辆类型' },
  { name: 'vehicleType', label: '车型', missing: true },
  { name: 'vehicleNo', label: '车牌', missing: true },
  { name: 'loadCapacity', label: '载重', kind: 'number', unit: '吨', missing: true },
  { name: 'maxLength', label: '长', hint: '请输入长度', kind: 'number', unit: '米', missing: true },
  { name: 'maxWidth', label: '宽', hint: '请输入宽度', kind: 'number', unit: '米', missing: true },
  { name: 'maxHeight', label: '高', hint: '请输入高度', kind: 'number', unit: '米', missing: true },
  { name: 'driverName', label: '司机' },
  { name: 'driverContactPhone', label: '联系方式', input: telephone },
]
