import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { Row } from '@/shared/cards/Card'
import { RecordCard } from '@/shared/cards/RecordCard'
import { StatusText } from '@/shared/cards/StatusText'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { enquiryActions } from './negotiation'
import { type Auction, type Enquiry, getAuctions, getEnquiries } from './service'
import { ActivityStatusDict, AuctionTypeDict, InquiryDetailStatusDict } from './words'

/** The buyer's enquiries, and the auctions. */
export default function EnquiryBiddingList() {
  const { formatMessage } = useIntl()
  const [tab, setTab] = useState('ENQUIRY')
  return (
    <PageWrapper title={formatMessage({ id: 'user.userCenter.EnquiryBidding', defaultMessage: '询价竞价' })}>
      <KeyTabs tabs={tabs} value={tab} onChange={setTab} />
      {tab === 'ENQUIRY' ? <Enquiries /> : <Auctions />}
    </PageWrapper>
  )
}

const tabs = [
  { key: 'ENQUIRY', title: { id: 'user.contract.tabs.enquiry', defaultMessage: '询价' } },
  { key: 'BIDDING', title: { id: 'user.contract.tabs.bidding', defaultMessage: '竞价' } },
]

const Enquiries = () => (
  <PagedList
    key="ENQUIRY"
    getData={getEnquiries}
    query={{}}
    emptyLabel="暂无询价单"
    renderItem={(enquiry, { refresh }) => (
      <RecordCard
        title={`询价单编号 ${enquiry.inquiryDetailCode ?? ''}`}
        state={<StatusText states={InquiryDetailStatusDict} code={enquiry.inquiryDetailStatus} />}
        record={enquiry}
        rows={enquiryRows}
        actions={enquiryActions(enquiry, refresh)}
        onPress={() => NavigationService.navigate('EnquiryDetail', { itemId: enquiry.id })}
      />
    )}
  />
)

const enquiryRows: Row<Enquiry>[] = [
  { label: '商品', value: ({ item }) => item?.itemName },
  { label: '询价数量', value: ({ inquiryOfferList = [] }) => inquiryOfferList.length },
  { label: '最新报价', value: ({ newestOfferAmt }) => newestOfferAmt },
  { label: '最新询量', value: ({ newestOfferQty }) => newestOfferQty },
  { label: '店铺', value: ({ shop }) => shop?.siteName },
  { label: '报价时间', value: ({ inquiryOfferList = [] }) => formatDate(inquiryOfferList[0]?.createdAt) },
]

const Auctions = () => (
  <PagedList
    key="BIDDING"
    getData={getAuctions}
    query={{}}
    emptyLabel="暂无竞价活动"
    renderItem={auction => (
      <RecordCard
        title={auction.activityName}
        state={<StatusText states={ActivityStatusDict} code={auction.activityStatusDict} />}
        record={auction}
        rows={auctionRows}
        onPress={() => NavigationService.navigate('BiddingDetail', { itemId: auction.id })}
      />
    )}
  />
)

const auctionRows: Row<Auction>[] = [
  { label: '商品', value: ({ auctionSkuList = [] }) => auctionSkuList[0]?.sku?.name },
  { label: 'SKU数量', value: ({ auctionSkuList = [] }) => auctionSkuList.length },
  { label: '竞价类型', value: ({ auctionTypeDict }) => labelOf(AuctionTypeDict, auctionTypeDict) },
  { label: '参与人数', value: ({ applicantsNum = 0 }) => applicantsNum },
  { label: '活动有效期', value: periodOf },
  { label: '活动说明', value: ({ activityDescription }) => activityDescription },
]

/** Start and end on separate lines. */
export function periodOf({ activityStartTime, activityEndTime }: Auction) {
  return activityStartTime && `${formatDate(activityStartTime)} ~\n ${formatDate(activityEndTime)}`
}
