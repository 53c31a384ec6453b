import { type ArgumentOf, flag, id, looseRecord, number, oneOf, paged, text } from './arguments'
import { companyRecords, flow, func, page } from './mall'

const vehicle = {
  vehicleModel: oneOf('SMALL', 'MEDIUM', 'LARGE'),
  vehicleType: text,
  vehicleNo: text,
  loadCapacity: number,
  maxLength: number,
  maxWidth: number,
  maxHeight: number,
  driverName: text,
  driverContactPhone: text,
  isDefault: flag,
}

const vehicles = companyRecords<ArgumentOf<typeof vehicle>>('车辆', ({ role }) =>
  Array.from({ length: ['DEALER', 'BIG_CONSUMER_X'].includes(role) ? 12 : 0 }, (_, index) => ({
    vehicleModel: 'LARGE',
    vehicleType: '解放 J6L',
    vehicleNo: `京A${1012 - index}`,
    loadCapacity: 10,
    maxLength: 6.8,
    maxWidth: 2.4,
    maxHeight: 2.5,
    driverName: index === 11 ? '赵师傅' : '',
    driverContactPhone: index === 11 ? '13900000001' : '',
    isDefault: false,
  })),
)

flow('b2b_partner_PagingDealerVehicleFlow', paged(), (query, caller) => page(vehicles.own(caller).toReversed(), query))
flow('b2b_partner_DealerVehicleCreateFlow', vehicle, (form, caller) => vehicles.add(caller, form).id)
flow('b2b_partner_DealerVehicleEditFlow', looseRecord({ id, ...vehicle }), (form, caller) =>
  Object.assign(vehicles.find(caller, form.id), form),
)
func('b2b_partner_DeleteDealerVehicleFunc', { id }, ({ id }, caller) => vehicles.remove(caller, id))
