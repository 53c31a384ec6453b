import type { Address } from './addresses'
import { addresses, defaultAddress } from './addresses'
import { anyOf, id, looseRecord, one, paged, record, text } from './arguments'
import { deliveryWay } from './cart'
import { type Caller, companyRecords, controller, type Owned, page, refuse } from './mall'
import { orders } from './orders/orderBook'
import { isOver, type OrderFields } from './orders/orderRecord'
import type { DeliveryWay, Item } from './world/goods'
import type { World } from './world/world'

// Requests for made-to-measure goods.

type Status = 'AUDITING' | 'AUDIT_PASS' | 'CANCELED' | 'AUDIT_REJECT' | 'TO_TRADE' | 'HAS_TRADE'
type Apply = {
  code: string
  status: Status
  item: Item
  description: string
  quantity: string
  unit?: object
  deliveryWay: DeliveryWay
  address?: Address
  rejectReason?: string
  createdAt: number
}

const day = 86400000

const wishes: [Status, string][] = [
  ['AUDITING', '长度裁切到2400mm，四边封边'],
  ['TO_TRADE', '表面做哑光处理，背面加防潮层'],
  ['AUDIT_PASS', '包装印本公司标识'],
  ['AUDIT_REJECT', '厚度改为3mm'],
  ['HAS_TRADE', '颜色按样板调配'],
  ['CANCELED', '开槽加工'],
]

export const customRequests = companyRecords<Apply>('定制申请单', (buyer, world) =>
  buyer.role === 'DEALER'
    ? Array.from({ length: 14 }, (_, index) => {
        const [status, description] = wishes[index % wishes.length] ?? ['CANCELED', '']
        return {
          code: `DZ${world.newId()}`,
          status,
          item: world.items[index * 3] as Item,
          description,
          quantity: String(20 + index * 5),
          unit: world.items[index * 3]?.saleUnit,
          deliveryWay: 'PS_BIG_CAR' as const,
          address: defaultAddress(world, buyer),
          rejectReason: status === 'AUDIT_REJECT' ? '产线暂不支持该厚度，请选择标准规格。' : undefined,
          createdAt: world.openedAt - index * 3 * day,
        }
      })
    : [],
)

/** Made-to-measure goods can be ordered once, or again after the order was cancelled. */
const orderOf = (world: World, { id: key }: Owned<Apply>) =>
  orders.all(world).find(order => order.customApplyId === key && !isOver(order))
const statusOf = (world: World, apply: Owned<Apply>) => (orderOf(world, apply) ? 'HAS_TRADE' : apply.status)

function applyRecord(apply: Owned<Apply>, world: World) {
  const { item, quantity, address } = apply
  const status = statusOf(world, apply)
  const sku = item.skus[0]
  const shop = world.shops.find(({ id: key }) => key === item.shopId)
  const isMade = status === 'TO_TRADE' || status === 'HAS_TRADE'
  const count = Math.max(Math.ceil(Number(quantity) || 1), item.minSaleQty)
  return {
    id: apply.id,
    applyCode: apply.code,
    applyStatus: status,
    shop: shop && { id: shop.id, shopName: shop.shopName },
    merchant: { merchantName: '建材事业部' },
    itemName: item.name,
    receiveDistrict: address?.districtList.map(({ districtName }) => districtName).join(''),
    tradeOrderCode: orderOf(world, apply)?.code,
    deliveryType: apply.deliveryWay,
    receiveAddress: address,
    applyLine: {
      itemName: item.name,
      shopItemId: item.id,
      requirementDesc: apply.description,
      salePrcQty: quantity,
      salePrcUnit: apply.unit,
    },
    customItemRelation:
      isMade && sku
        ? {
            sku: {
              id: sku.skuId,
              outerCode: `DZ${sku.skuId}`,
              outerName: `${item.name}（定制）`,
              specification: sku.attributes.map(({ attrVal }) => attrVal).join(' / '),
              saleUnit: item.saleUnit,
              salePrcUnit: item.saleUnit,
            },
            shopSku: { id: sku.shopSkuId },
            saleQty: count,
            salePrcQty: count,
          }
        : undefined,
    rejectReason: apply.rejectReason,
    createdAt: apply.createdAt,
  }
}

const service = 'b2b_item_CustomItemApplyBuyerController'

controller(service, 'page', paged({ id: one(id).optional(), applyStatus: anyOf(text).optional() }), (query, caller) => {
  const rows = customRequests
    .own(caller)
    .filter(
      apply =>
        (!query.id || apply.id === query.id) && (!query.applyStatus || query.applyStatus.includes(statusOf(caller.world, apply))),
    )
    .toSorted((a, b) => b.createdAt - a.createdAt || b.id - a.id)
  const { data, total } = page(rows, query)
  return { data: data.map(apply => applyRecord(apply, caller.world)), total }
})

controller(service, 'detail', { id }, (asked, caller) => applyRecord(customRequests.find(caller, asked.id), caller.world))

const wish = {
  shopId: id,
  deliveryType: deliveryWay,
  receiveAddress: looseRecord({ id, regionId: id, address: looseRecord({ id }) }),
  applyLine: record({
    itemName: text.optional(),
    shopItemId: id,
    requirementDesc: text.min(1).max(200),
    salePrcQty: text,
    salePrcUnit: looseRecord({ id, unitName: text }).optional(),
  }),
}

controller(service, 'create', wish, ({ applyLine, deliveryType, receiveAddress }, caller) => {
  if (!(Number(applyLine.salePrcQty) > 0)) refuse('请输入正确的数量')
  const item = caller.world.items.find(({ id: key }) => key === applyLine.shopItemId) ?? refuse('商品不存在或已下架')
  customRequests.add(caller, {
    code: `DZ${caller.world.newId()}`,
    status: 'AUDITING',
    item,
    description: applyLine.requirementDesc,
    quantity: applyLine.salePrcQty,
    unit: applyLine.salePrcUnit,
    deliveryWay: deliveryType,
    address: { ...addresses.find(caller, receiveAddress.id) },
    createdAt: caller.world.now(),
  })
  return true
})

controller(service, 'cancel', { id }, (asked, caller) => {
  const apply = customRequests.find(caller, asked.id)
  if (apply.status !== 'AUDITING') refuse('该申请已处理，不能取消')
  apply.status = 'CANCELED'
  return true
})

/** Decides the newest request on behalf of a tester: accept, refuse, or offer the finished product for ordering. */
export function decideCustomItem(world: World, action: string) {
  const [newest] = customRequests.all(world).toSorted((a, b) => b.createdAt - a.createdAt || b.id - a.id)
  const status = decisions[action] ?? refuse(`未知操作：${action}，可用操作：${Object.keys(decisions).join('、')}`)
  Object.assign(newest ?? refuse('没有定制申请单'), { status })
  return status
}

const decisions: Record<string, string> = { accept: 'AUDIT_PASS', refuse: 'AUDIT_REJECT', offer: 'TO_TRADE' }

export function checkApply(caller: Caller, key: number) {
  if (statusOf(caller.world, customRequests.find(caller, key)) !== 'TO_TRADE') refuse('该定制申请单不能下单，或已下单')
}

/** The request that an order is based on. */
export function customRequestOf(world: World, { customApplyId }: OrderFields) {
  const apply = customRequests.all(world).find(({ id: key }) => key === customApplyId)
  return apply && { id: apply.id, applyCode: apply.code }
}
