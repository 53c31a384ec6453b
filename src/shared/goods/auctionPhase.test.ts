import { auctionPhase } from './auctionPhase'

const auction = { preheatStartTime: 10, activityStartTime: 20, activityEndTime: 30 }
const ended = { activityStatusDict: 'END' }

test.each([
  [9, auction, undefined],
  [10, auction, { kind: 'preheating', endsAt: 20 }],
  [20, auction, { kind: 'bidding', endsAt: 30 }],
  [30, auction, undefined],
  [30, { ...auction, actualEndTime: 40 }, { kind: 'bidding', endsAt: 40 }],
  [25, { ...auction, auctionSkuList: [ended, {}] }, { kind: 'bidding', endsAt: 30 }],
  [25, { ...auction, auctionSkuList: [ended] }, undefined],
  [25, undefined, undefined],
])('at %d', (now, record, phase) => expect(auctionPhase(record, now)).toEqual(phase))
