import emptyPicture from '@/../assets/empty-item.png'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Loading } from '@/kit/Loading'
import { fieldsOf, type Row } from '@/shared/cards/Card'
import { OperationList } from '@/shared/cards/OperationList'
import { confirm } from '@/shared/dialogs/dialogs'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useAction } from '@/shared/reading/useAction'
import { type DealerVehicle, deleteCar, getCarList } from './service'

/** The dealer's own vehicles. */
export default function CarList() {
  const remove = useAction(async (id: number, refresh: () => Promise<void>) => {
    if (!(await confirm('删除', '确定删除吗？', { activeOk: true }))) return
    await deleteCar(id)
    await refresh()
  })
  return (
    <PageWrapper title="车辆管理">
      <PagedList
        getData={getCarList}
        query={{}}
        emptyImage={emptyPicture}
        emptyLabel="您暂未添加车辆信息~"
        renderItem={(vehicle, { refresh }) => (
          <OperationList title={`${vehicle.vehicleType ?? '-'} ${vehicle.vehicleNo ?? '-'}`}>
            {fieldsOf(rows, vehicle).map(({ label, value }, index) => (
              <OperationList.Item key={index} title={label} value={value} />
            ))}
            <Button size="small" onPress={() => remove.run(vehicle.id, refresh)}>
              删除
            </Button>
          </OperationList>
        )}
      />
      <Button type="primary" capsule onPress={() => NavigationService.navigate('CarCreate')}>
        新建车辆
      </Button>
      <Loading toast visible={remove.busy} />
    </PageWrapper>
  )
}

const rows: Row<DealerVehicle>[] = [
  { label: '载重', value: ({ loadCapacity = 0 }) => `${loadCapacity}吨` },
  { label: '司机', value: ({ driverName, driverContactPhone }) => `${driverName || '-'} ${driverContactPhone || '-'}` },
]
