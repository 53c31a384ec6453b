import type { Id } from '@/core/pages'
import { request } from '@/core/request'
import type { GROUP_PURCHASING_STATUS } from '@/vocabulary/campaigns'
import type { ValueOf } from '@/vocabulary/dictionary'
import type { TradeOrderLine } from '@/vocabulary/orderLines'

/** Data of a group purchase that everyone with the invitation can see. */
export type GroupOrderDetail = {
  order?: { shopId?: Id }
  orderLines?: (TradeOrderLine & {
    skuInfo?: { itemId?: number; skuId?: number; skuName?: string; skuImage?: string }
    /** Price per piece with and without the group. */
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

/** This flow takes the plain id of the order instead of the platform's argument list. */
export const getGroupOrderDetail = (orderId: Id) =>
  request<GroupOrderDetail>('/api/orvane/flow/trade2b_QuerySimpleTradeOrderForBuyerFlow', { method: 'POST', data: orderId })

export const getGroupDetail = (group: { campaignId?: Id; groupId?: Id; campaignSubId?: Id }) =>
  request<GroupPurchasingDetail>('/api/benefit/group/purchasing/web/query/all', { method: 'POST', data: group })
