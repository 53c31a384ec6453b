import { id, number, paged, text } from './arguments'
import { companyRecords, flow, func, page } from './mall'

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

flow('b2b_partner_PagingDealerVehicleFlow', paged(), (query, caller) => page(vehicles.own(caller), query))
func('b2b_partner_DeleteDealerVehicleFunc', { id }, (vehicle, caller) => vehicles.remove(caller, vehicle.id))
flow(
  'b2b_partner_DealerVehicleCreateFlow',
  { vehicleType: text, vehicleNo: text, loadCapacity: number, driverName: text, driverContactPhone: text },
  (form, caller) => vehicles.add(caller, form).id,
)
