import { useState } from 'react'
import { Accordion } from '@/kit/Accordion'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Row } from '@/shared/cards/Card'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { StatusText } from '@/shared/cards/StatusText'
import { Answer } from '@/shared/page/Answer'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { labelOf } from '@/vocabulary/dictionary'
import { periodOf } from './EnquiryBiddingList'
import { bidRows, Offers } from './Offers'
import { type Auction, type Bid, getBiddingDetail, getOfferPagingList, type Lot } from './service'
import { ActivityStatusDict, AuctionStatusDict, AuctionTypeDict, InquiryActionDict } from './words'

export default function BiddingDetail() {
  const { itemId = '' } = useParams('BiddingDetail')
  const auction = useRecord({ getData: getBiddingDetail, args: itemId, enabled: !!itemId, isOnShow: true })
  const bids = useRecord({ getData: getOfferPagingList, args: itemId, enabled: !!itemId, isOnShow: true })
  return (
    <RecordPage title="竞价详情" of={auction} emptyLabel="没有找到该竞价活动" sections={sections}>
      {auction.data?.auctionSkuList?.map(lot => (
        <LotPanel key={lot.id} lot={lot} bids={bids} />
      ))}
    </RecordPage>
  )
}

const sections: RecordSection<Auction>[] = [
  {
    title: '基本信息',
    rows: [
      { label: '活动编码', value: ({ activityCode }) => activityCode },
      { label: '竞价类型', value: ({ auctionTypeDict }) => labelOf(AuctionTypeDict, auctionTypeDict) },
      {
        label: '活动状态',
        value: ({ activityStatusDict }) => <StatusText states={ActivityStatusDict} code={activityStatusDict} />,
      },
      { label: '单据流向', value: ({ actionDict }) => labelOf(InquiryActionDict, actionDict) },
      { label: '活动有效期', value: periodOf },
      { label: '商品名称', value: ({ item }) => item?.itemName },
      { label: '商品编码', value: ({ item }) => item?.itemCode },
    ],
  },
]

type PanelProps = { lot: Lot; bids: ReturnType<typeof useRecord<Awaited<ReturnType<typeof getOfferPagingList>>>> }

function LotPanel({ lot, bids }: PanelProps) {
  const [isOpen, setOpen] = useState(false)
  return (
    <Accordion.Panel
      header={`销售属性：${lot.saleAttributionStr ?? ''}`}
      active={isOpen}
      style={styles.panel}
      textStyle={styles.title}
      onChange={setOpen}
    >
      <Answer of={bids}>
        {({ data = [], total }) => (
          <>
            <Offers
              offers={data.filter(({ auctionSkuBO }) => auctionSkuBO?.id === lot.id)}
              rows={rows}
              madeAt="报价时间"
              state={({ auctionStatusDict }) => <StatusText states={AuctionStatusDict} code={auctionStatusDict} />}
            />
            {total > data.length && <Text style={styles.note}>{`仅显示本次活动最近${data.length}次报价`}</Text>}
          </>
        )}
      </Answer>
    </Accordion.Panel>
  )
}

const rows: Row<Bid>[] = [{ label: 'SKU编码', value: ({ auctionSkuBO }) => auctionSkuBO?.skuCode }, ...bidRows]

const styles = createStyle({
  panel: { marginTop: 12, marginHorizontal: 12, borderRadius: '$radius_common' },
  title: { ...texts.strong, flex: 1 },
  note: { ...texts.note, paddingVertical: 8, textAlign: 'center' },
})
