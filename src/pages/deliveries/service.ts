import {
  anyOf,
  controller,
  func,
  listOf,
  newestFirst,
  once,
  only,
  type Paged,
  type PageQuery,
  paged,
  rowsOf,
} from '@/core/operations'
import type { Id } from '@/core/pages'
import type { RequestOptions } from '@/core/request'
import type { DistrictEntry } from '@/vocabulary/addresses'
import type { CodeOf } from '@/vocabulary/dictionary'
import type { DELIVERY_ORDER_STATUS } from './words'

// Pick-up orders: a dealer has goods of his paid orders delivered, or fetches them with a truck.

export type DeliveryOrder = {
  id: number
  deliveryOrderNo?: string
  deliveryStatus?: CodeOf<typeof DELIVERY_ORDER_STATUS>
  shop?: { id?: number; shopName?: string }
  /** "01": the shop brings the goods, "02": the dealer fetches them. */
  deliveryMode?: DeliveryMode
  deliveryModeName?: string
  distributeVehicleType?: string
  distributeVehicleTypeName?: string
  contactName?: string
  contactMode?: string
  expectedDeliveryDate?: number
  /** Milliseconds, or a date as text. */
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

/** Goods of one line of a sales order. */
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
  // Pieces: ordered, still to be taken, asked for by other pick-ups, taken by a saved one, and by this one
  orderNum?: number
  toDeliveryNum?: number
  applyingDeliveryNum?: number
  deliveryStockNum?: number
  thisDeliveryNum?: number
  /** Kilograms and cubic metres of one piece. */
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

const orders = <T>(operation: string, argument: object, options?: RequestOptions) =>
  controller<T>('domain_trade2b_FrontDeliveryOrderController', operation, argument, options)

export const getDeliveryOrderList = ({
  deliveryStatus,
  deliveryOrderNo,
  deliveryMode,
  shop,
  tradeOrderCode,
  ...query
}: DeliveryConditions & PageQuery) =>
  orders<Paged<DeliveryOrder>>(
    'paging',
    paged(
      {
        ...query,
        deliveryStatus: deliveryStatus && anyOf(deliveryStatus),
        deliveryOrderNo: deliveryOrderNo && only(deliveryOrderNo),
        deliveryMode: deliveryMode && anyOf(deliveryMode),
        shop: shop && { id: anyOf(shop) },
        deliveryOrderLineList: tradeOrderCode && { tradeOrder: { tradeOrderCode: only(tradeOrderCode) } },
      },
      newestFirst,
      cardFields,
    ),
  )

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

export const getDeliveryOrderDetail = (id: Id) => {
  const { select } = paged({}, undefined, detailFields).queryParams
  return orders<DeliveryOrder>('details', { queryParams: { select }, id })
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
    // All of them at once.
    page: { curPage: 1, pageSize: 650 },
  },
]

export const getOrderEditDetail = (id: Id) => orders<DeliveryOrder>('detail4Edit', { id })

/** What an order that has just been paid can be taken with. */
export const getImmediateDeliveryInfoByOrderCode = (tradeOrderCode: string) =>
  orders<Omit<DeliveryOrder, 'id'>>('renderDeliveryOrder', { tradeOrderCode })

/** The shops that have something for this dealer. */
export async function getDeliveryShopList() {
  const query = paged({ pageSize: 100, shopName: { value: '' } })
  const answer = await orders<Paged<{ id: number; shopName?: string }>>('pageDeliveryShopByCurrentDealer', query)
  return rowsOf(answer).map(({ id, shopName = '' }) => ({ value: id, label: shopName }))
}

export const getDeliveryProductList = ({
  shopId,
  fuzzyValue = '',
  ...page
}: { shopId: number; fuzzyValue?: string } & PageQuery) => {
  const { queryParams } = paged(page, { field: 'createdAt', fields: ['updatedAt', 'id'], asc: true }, goodsFields)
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

export const saveDeliveryOrder = (order: object) => orders('saveDeliveryOrder', order, once)
/** For goods that are taken as ordered, shop and lines unchanged. */
export const saveImmediateDeliveryOrder = (order: object) => orders('saveImmediateDeliveryOrder', order, once)

/** A pick-up order of these goods that was not among the earlier ones. */
export async function findSavedOrder(lines: readonly DeliveryOrderLine[], earlier: readonly DeliveryOrder[]) {
  const newest = rowsOf(await getDeliveryOrderList({}))
  const added = newest.filter(({ id }) => !earlier.some(known => known.id === id))
  const orders = await Promise.all(added.map(({ id }) => getDeliveryOrderDetail(id)))
  return orders.find(order => goodsIn(order?.deliveryOrderLineList) === goodsIn(lines))
}

const goodsIn = (lines: readonly DeliveryOrderLine[] = []) =>
  lines
    .map(line => `${line.tradeOrderLineId ?? line.tradeOrderLine?.id}: ${line.thisDeliveryNum ?? line.deliveryStockNum}`)
    .sort()
    .join()

export const deliveryCancel = (id: number) => orders('cancelDelivery', { id })
export const deliveryConfirm = (id: number) => orders('confirmSign', { id })

/** The address of the page that shows where the truck is. */
export const getDeliveryMapInfo = (id: number) =>
  controller<{ value?: string }>('domain_trade2b_DeliveryOrderController', 'queryTrack', { id })

export const getDistrictByParentId = async (id?: number) =>
  listOf(await func<{ id: number; districtName?: string }[]>('md2b_ListDistrictByParentFunc', { id })).map(
    ({ id: value, districtName = '' }) => ({ value, label: districtName }),
  )
