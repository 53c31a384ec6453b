import type { AuctionActivity } from './itemSkus'

export type AuctionPhase = { kind: 'preheating' | 'bidding'; endsAt: number }

/** The phase of an auction and its end; undefined if it is not running. */
export function auctionPhase(auction: AuctionActivity = {}, now: number): AuctionPhase | undefined {
  const { preheatStartTime = Infinity, activityStartTime = 0, activityEndTime = 0, actualEndTime = 0, auctionSkuList } = auction
  const end = Math.max(activityEndTime, actualEndTime)
  if (preheatStartTime <= now && now < activityStartTime) return { kind: 'preheating', endsAt: activityStartTime }
  const isOver = auctionSkuList?.every(({ activityStatusDict }) => activityStatusDict === 'END')
  return activityStartTime <= now && now < end && !isOver ? { kind: 'bidding', endsAt: end } : undefined
}
