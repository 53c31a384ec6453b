import { commitOptions, flow, func, type Paged, type PageQuery, pagedQuery, rowsOf } from '@/core/operations'
import type { Id } from '@/core/pages'
import { type CodeOf, dictionary } from '@/vocabulary/dictionary'

export type DealerVehicle = {
  id: number
  /** Size of the vehicle, by code. */
  vehicleModel?: CodeOf<typeof VEHICLE_MODELS>
  /** Name of the model. */
  vehicleType?: string
  vehicleNo?: string
  /** In tonnes. */
  loadCapacity?: number
  // Load space in metres
  maxLength?: number
  maxWidth?: number
  maxHeight?: number
  driverName?: string
  driverContactPhone?: string
  isDefault?: boolean
}

export const [VEHICLE_MODELS] = dictionary({ SMALL: '小型货车', MEDIUM: '中型货车', LARGE: '大型货车' })

export const getCarList = (query: PageQuery) =>
  flow<Paged<DealerVehicle>>('b2b_partner_PagingDealerVehicleFlow', pagedQuery(query))

/** The backend only returns complete lists. */
const getAllCars = async () => rowsOf(await getCarList({ pageSize: 999 }))
export const findCar = async (id?: Id) => (await getAllCars()).find(car => String(car.id) === String(id)) ?? null
export const findByPlate = async ({ vehicleNo }: Omit<DealerVehicle, 'id'>) =>
  (await getAllCars()).find(car => car.vehicleNo === vehicleNo)

/** The backend requires complete records, including the optional fields. */
const blank = { driverName: '', driverContactPhone: '', isDefault: false }

export const createCar = (vehicle: Omit<DealerVehicle, 'id'>) =>
  flow('b2b_partner_DealerVehicleCreateFlow', { ...blank, ...vehicle }, commitOptions)
export const editingCar = (vehicle: DealerVehicle) => flow('b2b_partner_DealerVehicleEditFlow', { ...blank, ...vehicle })

export const deleteCar = (id: number) => func('b2b_partner_DeleteDealerVehicleFunc', { id })
