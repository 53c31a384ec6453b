import { flow, func, type Paged, type PageQuery, paged } from '@/core/operations'

export type DealerVehicle = {
  id: number
  vehicleModel?: string
  vehicleType?: string
  vehicleNo?: string
  /** In tonnes. */
  loadCapacity?: number
  driverName?: string
  driverContactPhone?: string
}

export const getCarList = (query: PageQuery) => flow<Paged<DealerVehicle>>('b2b_partner_PagingDealerVehicleFlow', paged(query))

export const deleteCar = (id: number) => func('b2b_partner_DeleteDealerVehicleFunc', { id })

export const createCar = (vehicle: Omit<DealerVehicle, 'id'>) => flow('b2b_partner_DealerVehicleCreateFlow', vehicle)
