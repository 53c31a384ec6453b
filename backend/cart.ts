import { flow, records } from './mall'

export type CartLine = { id: number; accountId: number; skuId: number; quantity: number }

export const cartLines = records((): CartLine[] => [])

flow('domain_trade2b_QueryCartLineCountFlow', (_, { world, visitor }) => ({
  value: cartLines(world).filter(({ accountId }) => accountId === visitor?.id).length,
}))
