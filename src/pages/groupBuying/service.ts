import type { Id } from '@/core/pages'
import { request } from '@/core/request'
import type { GROUP_PURCHASING_STATUS } from '@/vocabulary/campaigns'
import type { ValueOf } from '@/vocabulary/dictionary'
import type { TradeOrderLine } from '@/vocabulary/orderLines'

/** A group's goods, as anybody may see them who got the invitation. */
export type GroupOrderDetail = {
  order?: { shopId?: Id }
  orderLines?: (TradeOrderLine & {
    skuInfo?: { itemId?: number; skuId?: number; skuName?: string; skuImage?: string }
    /** For one piece, in the group and without it. */
    displayFee?: number
    unitPrice?: number
  })[]
}

export type GroupMember = { ownerId?: Id; identity?: string; icon?: string }
export type GroupPurchasingDetail = {
  status?: string
  groupInfo?: {
    status?: ValueOf<typeof GROUP_PURCHASING_STATUS>
    groupThreshold?: number
    joinGroupNum?: number
    groupExpiredAt?: number
  }
  groupDetailInfoList?: GroupMember[]
}

/** The bare key of the order is all that this flow takes, without the platform's list around it. */
export const getGroupOrderDetail = (orderId: Id) =>
  request<GroupOrderDetail>('/api/orvane/flow/trade2b_QuerySimpleTradeOrderForBuyerFlow', { method: 'POST', data: orderId })

export const getGroupDetail = (group: { campaignId?: Id; groupId?: Id; campaignSubId?: Id }) =>
  request<GroupPurchasingDetail>('/api/benefit/group/purchasing/web/query/all', { method: 'POST', data: group })
