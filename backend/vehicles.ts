import { companyRecords, flow, func, type PageQuery, page } from './mall'

type Vehicle = {
  id: number
  entityId: number
  vehicleType: string
  vehicleNo: string
  loadCapacity: number
  driverName: string
  driverContactPhone: string
}

const vehicles = companyRecords('车辆', world =>
  world.accounts
    .filter(({ role, isSubAccount }) => role === 'DEALER' && !isSubAccount)
    .flatMap(({ entity }) =>
      Array.from(
        { length: 12 },
        (_, index): Vehicle => ({
          id: world.newId(),
          entityId: entity.entityId,
          vehicleType: '解放 J6L',
          vehicleNo: `京A${1001 + index}`,
          loadCapacity: 10,
          driverName: '',
          driverContactPhone: '',
        }),
      ),
    ),
)

flow('b2b_partner_PagingDealerVehicleFlow', (query: PageQuery, caller) => page(vehicles.own(caller), query))
func('b2b_partner_DeleteDealerVehicleFunc', ({ id }: { id: number }, caller) => vehicles.remove(caller, id))
flow('b2b_partner_DealerVehicleCreateFlow', (form: Omit<Vehicle, 'id' | 'entityId'>, caller) => vehicles.add(caller, form).id)
