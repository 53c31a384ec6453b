import { isDeepStrictEqual } from 'node:util'
import { findSku } from './item'
import { type Caller, flow, records, refuse } from './mall'
import type { DeliveryWay } from './world/goods'

export type CartLine = {
  id: number
  accountId: number
  /** `Sku.id` */
  skuId: number
  quantity: number
  deliveryType: DeliveryWay
  addressId?: number
  storeHouseId?: number
  campaignId?: number
}

export const cartLines = records((): CartLine[] => [])

flow('domain_trade2b_QueryCartLineCountFlow', (_, { world, visitor }) => ({
  value: cartLines(world).filter(({ accountId }) => accountId === visitor?.id).length,
}))

type NewLine = {
  shopSku?: { id: number }
  sku?: { id: number }
  skuQty: number
  deliveryTypeDict?: DeliveryWay
  address?: { id: number }
  storeHouseId?: number
  campaignId?: number
}

/** The item page and the quick add of the product cards send the list of lines itself. */
for (const name of ['domain_trade2b_BatchCreateCartLinesFlow', 'b2b_trade_BatchCreateCartLinesFlow']) {
  flow(name, (_, caller) => (Array.isArray(caller.body) ? caller.body.map((line: NewLine) => addLine(line, caller)) : []))
}

/** The same goods on the same way to the same address grow one line. */
function addLine(line: NewLine, { world, user }: Caller) {
  const { item, sku } = findSku(world, line.shopSku?.id ?? line.sku?.id) ?? refuse('商品不存在或已下架')
  if (!sku.enabled || item.isFrozen) refuse('该规格暂不可售')
  const wanted = {
    accountId: user.id,
    skuId: sku.id,
    deliveryType: line.deliveryTypeDict ?? 'PS',
    addressId: line.address?.id,
    storeHouseId: line.storeHouseId,
    campaignId: line.campaignId,
  }
  const lines = cartLines(world)
  const known = lines.find(({ id, quantity, ...other }) => isDeepStrictEqual(other, wanted))
  const quantity = (known?.quantity ?? 0) + Number(line.skuQty)
  const available = line.storeHouseId ? (sku.stock[line.storeHouseId] ?? 0) : Math.max(...Object.values(sku.stock))
  if (!(line.skuQty > 0)) refuse('请输入正确的数量')
  if (quantity > available) refuse(`库存不足，当前仅剩${available}${item.saleUnit.unitName}`)
  if (known) known.quantity = quantity
  else lines.push({ ...wanted, id: world.newId(), quantity })
  return { id: known?.id ?? lines.at(-1)?.id }
}
