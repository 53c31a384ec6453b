import { anyOf, commitOptions, controller, equals, type Paged, type PageQuery, pagedQuery, rowsOf } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { RequestOptions } from '@/core/request'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { getReceiveAddress } from '@/vocabulary/addresses'
import type { ORDER_CUSTOM_APPLY_STATUS } from '@/vocabulary/customItems'
import type { DELIVERY_SEC_TYPES } from '@/vocabulary/deliveryTypes'
import type { CodeOf } from '@/vocabulary/dictionary'
import type { Unit } from '@/vocabulary/itemArithmetic'

// Request for a product that a shop makes to measure.

export type CustomItemApply = {
  id: number
  applyCode?: string
  applyStatus?: CodeOf<typeof ORDER_CUSTOM_APPLY_STATUS>
  shop?: { id?: number; shopName?: string }
  merchant?: { merchantName?: string }
  itemName?: string
  /** The address as text. */
  receiveDistrict?: string
  /** Set once the product has been ordered. */
  tradeOrderCode?: string
  deliveryType?: CodeOf<typeof DELIVERY_SEC_TYPES>
  receiveAddress?: MallAddress
  applyLine?: { itemName?: string; requirementDesc?: string; salePrcQty?: number | string; salePrcUnit?: Unit }
  /** The finished product. It can be ordered in this quantity. */
  customItemRelation?: {
    sku?: {
      id?: number
      outerCode?: string
      outerName?: string
      specification?: string
      saleUnit?: Unit
      salePrcUnit?: Unit
    }
    shopSku?: { id?: number }
    saleQty?: number
    salePrcQty?: number
  }
  rejectReason?: string
  createdAt?: number
}

const callController = <T>(operation: string, argument: object, options?: RequestOptions) =>
  controller<T>('b2b_item_CustomItemApplyBuyerController', operation, argument, options)

type Conditions = Pick<Partial<CustomItemApply>, 'id' | 'applyStatus'>
export const getDataList = ({ id, applyStatus, ...query }: Conditions & PageQuery) =>
  callController<Paged<CustomItemApply>>(
    'page',
    pagedQuery(
      { ...query, id: id && equals(id), applyStatus: applyStatus && anyOf(applyStatus) },
      { field: 'createdAt', asc: false },
    ),
  )

export const getDetailById = (id: Id) => callController<CustomItemApply>('detail', { id })
export const cancelFn = (id: number) => callController('cancel', { id })

export type NewApply = {
  shopId: Id
  deliveryType: string
  receiveAddress: MallAddress
  applyLine: { itemName?: string; shopItemId: Id; requirementDesc: string; salePrcQty: string; salePrcUnit?: Unit }
}
/** In addition to the address, the backend expects the region level by level. */
export function createFn({ receiveAddress: address, ...request }: NewApply) {
  const { districtList, detailAddress: detail } = address
  const receiveAddress = { ...address, ...getReceiveAddress(districtList), address, detail }
  return callController('create', { ...request, receiveAddress }, commitOptions)
}

/** The requests that the shop has not reviewed yet. */
export const getWaitingRequests = async () => rowsOf(await getDataList({ applyStatus: 'AUDITING', pageSize: 100 }))

/** Finds this request among the waiting ones. It is not one of the earlier ones, which may ask for the same. */
export async function findNewRequest({ applyLine: wish }: NewApply, earlier: readonly CustomItemApply[]) {
  const text = ({ itemName, requirementDesc, salePrcQty }: CustomItemApply['applyLine'] = {}) =>
    [itemName, requirementDesc, Number(salePrcQty)].join()
  const added = (await getWaitingRequests()).filter(({ id }) => !earlier.some(known => known.id === id))
  return added.find(({ applyLine }) => text(applyLine) === text(wish))
}
