import {
  anyOf,
  commitOptions,
  controller,
  equals,
  func,
  listOf,
  mapRows,
  newestFirst,
  type Paged,
  type PageQuery,
  pagedQuery,
  rowsOf,
} from '@/core/operations'
import type { Id } from '@/core/pages'
import type { RequestOptions } from '@/core/request'
import type { DistrictEntry } from '@/vocabulary/addresses'
import { fromChinaTime } from '@/vocabulary/dates'
import type { CodeOf } from '@/vocabulary/dictionary'
import type { DELIVERY_ORDER_STATUS } from './words'

// Pick-up orders: the dealer has goods of paid orders delivered, or fetches them by truck.

export type DeliveryOrder = {
  id: number
  deliveryOrderNo?: string
  deliveryStatus?: CodeOf<typeof DELIVERY_ORDER_STATUS>
  shop?: { id?: number; shopName?: string }
  /** "01": the shop delivers, "02": the dealer fetches the goods. */
  deliveryMode?: DeliveryMode
  deliveryModeName?: string
  distributeVehicleType?: string
  distributeVehicleTypeName?: string
  contactName?: string
  contactMode?: string
  expectedDeliveryDate?: number
  /** Epoch milliseconds, or a date as text. */
  arrivalDate?: number | string
  createdAt?: number
  /** In kilograms and cubic metres. */
  totalDeliveryWeight?: number
  totalDeliveryVolume?: number
  vehicleTransportation?: VehicleTransportation
  orderBuyerRemarks?: string
  deliverySourceChannel?: string
  deliveryOrderLineList?: DeliveryOrderLine[]
}

export type DeliveryMode = '01' | '02'

/** Goods from one line of a sales order. */
export type DeliveryOrderLine = {
  id?: number
  tradeOrderLineId: number
  tradeOrderNo?: string
  tradeOrder?: { tradeOrderCode?: string; deliveryModeDict?: string; receiveAddress?: Region }
  tradeOrderLineNo?: string
  tradeOrderLine?: { id?: number; tradeOrderLineCode?: string }
  skuName?: string
  skuInfo?: { skuName?: string; attributes?: { attrKey?: string; attrVal?: string }[] }
  attributes?: string
  stockUnitName?: string
  deliveryStockUnit?: { categoryName?: string }
  // Pieces: ordered, remaining, requested by other pick-ups, in the saved order, and in this one
  orderNum?: number
  toDeliveryNum?: number
  applyingDeliveryNum?: number
  deliveryStockNum?: number
  thisDeliveryNum?: number
  /** Per piece, in kilograms and cubic metres. */
  grossWeight?: number
  standardVolume?: number
  deliveryMode?: DeliveryMode
  deliveryModeName?: string
  deliveryAddress?: Region
  storeHouseAddress?: Region
  receivingAddress?: Region
  receivingProvince?: District
  receivingCity?: District
  receivingArea?: District
  fullReceivingAddress?: string
  orderBuyerRemarks?: string
}

type Region = { id?: number; districtList?: DistrictEntry[] }
type District = { id?: number; districtName?: string; districtLevel?: number }

export type VehicleTransportation = {
  id?: number
  carrier?: string
  vehicleType?: string
  vehicleNo?: string
  driverName?: string
  driverContactPhone?: string
  /** In tonnes. */
  loadCapacity?: number
  fullCapacity?: number
  /** In cubic metres. */
  fullVolume?: number
  vehicle?: { id?: number }
}

export type DeliveryConditions = {
  deliveryStatus?: CodeOf<typeof DELIVERY_ORDER_STATUS>
  deliveryOrderNo?: string
  deliveryMode?: string
  shop?: number | string
  createdAt?: object
  tradeOrderCode?: string
}

const callController = <T>(operation: string, argument: object, options?: RequestOptions) =>
  controller<T>('domain_trade2b_FrontDeliveryOrderController', operation, argument, options)

const withLocalDate = (order: DeliveryOrder): DeliveryOrder => ({
  ...order,
  expectedDeliveryDate: fromChinaTime(order.expectedDeliveryDate),
})

export const getDeliveryOrderList = async ({
  deliveryStatus,
  deliveryOrderNo,
  deliveryMode,
  shop,
  tradeOrderCode,
  ...query
}: DeliveryConditions & PageQuery) => {
  const conditions = {
    ...query,
    deliveryStatus: deliveryStatus && anyOf(deliveryStatus),
    deliveryOrderNo: deliveryOrderNo && equals(deliveryOrderNo),
    deliveryMode: deliveryMode && anyOf(deliveryMode),
    shop: shop && { id: anyOf(shop) },
    deliveryOrderLineList: tradeOrderCode && { tradeOrder: { tradeOrderCode: equals(tradeOrderCode) } },
  }
  const answer = await callController<Paged<DeliveryOrder>>('paging', pagedQuery(conditions, newestFirst, cardFields))
  return mapRows(answer, withLocalDate)
}

const cardFields = [
  'id',
  { name: 'plate', fields: ['id', 'bizGroupName'] },
  { name: 'shop', fields: ['id', 'shopName'] },
  'deliveryOrderNo',
  'deliverySourceChannel',
  'contactName',
  'deliveryMode',
  'expectedDeliveryDate',
  'totalDeliveryWeight',
  'totalDeliveryVolume',
  'deliveryStatus',
  'entrunkingStatus',
  'carpool',
  'createdAt',
  { name: 'deliveryOrderLineList', fields: [{ name: 'tradeOrder', fields: ['id', 'tradeOrderCode'] }] },
]

export const getDeliveryOrderDetail = async (id: Id) => {
  const { select } = pagedQuery({}, undefined, detailFields).queryParams
  const order = await callController<DeliveryOrder>('details', { queryParams: { select }, id })
  return order && withLocalDate(order)
}

const detailFields = [
  'id',
  { name: 'shop', fields: ['id', 'shopName'] },
  'deliveryMode',
  'contactName',
  'contactMode',
  'expectedDeliveryDate',
  'deliveryOrderNo',
  'distributeVehicleTypeName',
  {
    name: 'vehicleTransportation',
    fields: ['id', 'carrier', 'vehicleType', 'vehicleNo', 'driverName', 'driverContactPhone', 'loadCapacity', 'fullVolume'],
  },
  'totalDeliveryWeight',
  'totalDeliveryVolume',
  'deliveryStatus',
  'rejectReason',
  'entrunkingStatus',
  'entrunkingOrderNo',
  {
    name: 'deliveryOrderLineList',
    fields: [
      'id',
      { name: 'tradeOrder', fields: ['id', 'tradeOrderCode'] },
      {
        name: 'tradeOrderLine',
        fields: ['id', 'tradeOrderLineCode', { name: 'deliverStorehouse', fields: ['id', 'storehouseName'] }],
      },
      'skuInfo',
      'deliveryStockUnit',
      'deliveryStockNum',
      { name: 'storeHouseAddress', fields: ['id', 'detailAddress'] },
      'receivingAddress',
      'fullReceivingAddress',
    ],
    // Requests all lines at once.
    page: { curPage: 1, pageSize: 650 },
  },
]

export async function getOrderEditDetail(id: Id) {
  const order = await callController<DeliveryOrder>('detail4Edit', { id })
  return order && withLocalDate(order)
}

/** Initial data for picking up an order that has just been paid. */
export const getImmediateDeliveryInfoByOrderCode = (tradeOrderCode: string) =>
  callController<Omit<DeliveryOrder, 'id'>>('renderDeliveryOrder', { tradeOrderCode })

/** Shops that have goods for this dealer. */
export async function getDeliveryShopList() {
  const query = pagedQuery({ pageSize: 100, shopName: { value: '' } })
  const answer = await callController<Paged<{ id: number; shopName?: string }>>('pageDeliveryShopByCurrentDealer', query)
  return rowsOf(answer).map(({ id, shopName = '' }) => ({ value: id, label: shopName }))
}

export const getDeliveryProductList = ({
  shopId,
  fuzzyValue = '',
  ...page
}: { shopId: number; fuzzyValue?: string } & PageQuery) => {
  const { queryParams } = pagedQuery(page, { field: 'createdAt', fields: ['updatedAt', 'id'], asc: true }, goodsFields)
  return controller<Paged<DeliveryOrderLine>>(
    'domain_trade2b_FrontDeliveryGoodsLineController',
    'paging4SaveDeliveryOrderOnMobile',
    {
      queryParams: { ...queryParams, fuzzyValue },
      shop: { id: anyOf(shopId) },
    },
  )
}

const goodsFields = [
  'id',
  { name: 'tradeOrder', fields: ['id', 'tradeOrderCode', 'deliveryWayDict'] },
  {
    name: 'tradeOrderLine',
    fields: [
      'id',
      'tradeOrderLineCode',
      {
        name: 'sku',
        fields: ['id', 'name', { name: 'item', fields: ['id', 'itemName'] }, 'specification', 'attributes', 'grossWeight'],
      },
    ],
  },
  'orderNum',
  'deliveryNum',
  'toDeliveryNum',
  'applyingDeliveryNum',
]

export const saveDeliveryOrder = (order: object) => callController('saveDeliveryOrder', order, commitOptions)
/** For goods taken as ordered, with an unchanged shop and unchanged lines. */
export const saveImmediateDeliveryOrder = (order: object) => callController('saveImmediateDeliveryOrder', order, commitOptions)

/** Finds a pick-up order with these goods that is not one of the earlier ones. */
export async function findSavedOrder(lines: readonly DeliveryOrderLine[], earlier: readonly DeliveryOrder[]) {
  const newest = rowsOf(await getDeliveryOrderList({}))
  const added = newest.filter(({ id }) => !earlier.some(known => known.id === id))
  const details = await Promise.all(added.map(({ id }) => getDeliveryOrderDetail(id)))
  return details.find(order => goodsIn(order?.deliveryOrderLineList) === goodsIn(lines))
}

const goodsIn = (lines: readonly DeliveryOrderLine[] = []) =>
  lines
    .map(line => `${line.tradeOrderLineId ?? line.tradeOrderLine?.id}: ${line.thisDeliveryNum ?? line.deliveryStockNum}`)
    .sort()
    .join()

export const deliveryCancel = (id: number) => callController('cancelDelivery', { id })
export const deliveryConfirm = (id: number) => callController('confirmSign', { id })

/** URL of the page that tracks the truck. */
export const getDeliveryMapInfo = (id: number) =>
  controller<{ value?: string }>('domain_trade2b_DeliveryOrderController', 'queryTrack', { id })

export const getDistrictByParentId = async (id?: number) =>
  listOf(await func<{ id: number; districtName?: string }[]>('md2b_ListDistrictByParentFunc', { id })).map(
    ({ id: value, districtName = '' }) => ({ value, label: districtName }),
  )
