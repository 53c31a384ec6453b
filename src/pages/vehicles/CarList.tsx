import { NavigationService } from '@/core/navigation'
import { change } from '@/shared/cards/ActionRow'
import type { Row } from '@/shared/cards/Card'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { type DealerVehicle, deleteCar, getCarList } from './service'

export default function CarList() {
  return (
    <RecordListPage
      title="车辆管理"
      foot={{ label: '新建车辆', press: () => NavigationService.navigate('CarCreate') }}
      getData={getCarList}
      query={{}}
      emptyLabel="您暂未添加车辆信息~"
      card={({ id, vehicleType, vehicleNo }, { refresh }) => ({
        title: `${vehicleType || '-'} ${vehicleNo || '-'}`,
        rows,
        actions: [
          {
            label: '删除',
            press: () => change({ ask: ['删除', '确定删除吗？'], send: () => deleteCar(id), reread: refresh }),
          },
          { label: '编辑', press: () => NavigationService.navigate('CarCreate', { id }) },
        ],
      })}
    />
  )
}

const rows: Row<DealerVehicle>[] = [
  { label: '载重', value: ({ loadCapacity = 0 }) => `${loadCapacity}吨` },
  {
    label: '长宽高',
    value: ({ maxLength = 0, maxWidth = 0, maxHeight = 0 }) => `${maxLength}米 * ${maxWidth}米 * ${maxHeight}米`,
  },
  { label: '司机', value: ({ driverName, driverContactPhone }) => `${driverName || '-'} ${driverContactPhone || '-'}` },
]
