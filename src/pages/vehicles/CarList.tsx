import { NavigationService } from '@/core/navigation'
import { change } from '@/shared/cards/ActionRow'
import type { Row } from '@/shared/cards/Card'
import { RecordCard } from '@/shared/cards/RecordCard'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { type DealerVehicle, deleteCar, getCarList } from './service'

/** The dealer's own vehicles. */
export default function CarList() {
  return (
    <PageWrapper title="车辆管理" foot={{ label: '新建车辆', press: () => NavigationService.navigate('CarCreate') }}>
      <PagedList
        getData={getCarList}
        query={{}}
        emptyLabel="您暂未添加车辆信息~"
        renderItem={(vehicle, { refresh }) => (
          <RecordCard
            title={`${vehicle.vehicleType ?? '-'} ${vehicle.vehicleNo ?? '-'}`}
            record={vehicle}
            rows={rows}
            actions={[
              {
                label: '删除',
                press: () => change({ ask: ['删除', '确定删除吗？'], send: () => deleteCar(vehicle.id), reread: refresh }),
              },
            ]}
          />
        )}
      />
    </PageWrapper>
  )
}

const rows: Row<DealerVehicle>[] = [
  { label: '载重', value: ({ loadCapacity }) => loadCapacity && `${loadCapacity}吨` },
  { label: '司机', value: ({ driverName, driverContactPhone }) => `${driverName || '-'} ${driverContactPhone || '-'}` },
]
