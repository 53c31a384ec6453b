import { dictionary, stateColors } from '@/vocabulary/dictionary'

const { waiting, done, refused, past } = stateColors

export const [INQUIRY_STATES, InquiryDetailStatusDict] = dictionary({
  WAIT_COUNTER_OFFER: ['待还盘', waiting],
  WAIT_OFFER: ['待报盘', waiting],
  WAIT_FINISH: ['待完成', waiting],
  FINISHED: ['已完成', done],
  SUPPLIER_REJECT: ['供应商拒绝', refused],
  PURCHASER_REJECT: ['采购商拒绝', refused],
  INVALID: ['失效', past],
})

/** What an agreement becomes. */
export const InquiryActionDict = { TO_CONTRACT: '转合同', TO_ORDER: '转订单' }

export const [ACTIVITY_STATES, ActivityStatusDict] = dictionary({
  INIT: ['未开始', waiting],
  PREHEAT: ['预热期', waiting],
  ACTIVE: ['进行中', done],
  END: ['已结束', past],
})

export const AuctionTypeDict = { BRITISH_BIDDING: '英式竞价', AMERICAN_BIDDING: '美式竞价', DUTCH_BIDDING: '荷兰竞价' }

export const [BID_STATES, AuctionStatusDict] = dictionary({ LEAD: ['领先', done], ELIMINATE: ['淘汰', past] })
