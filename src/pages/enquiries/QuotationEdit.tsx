import { Card } from '@/shared/cards/Card'
import type { Entry } from '@/shared/forms/entries'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { decimal, OfferPage } from './OfferPage'
import { bidRows, Offers } from './Offers'
import { acutionPurchaserOffer, findBid, getAuctionDetail, type OfferInput, type Quote } from './service'

/** Form to bid for a lot of an auction, with the bids of others. */
export default function QuotationEdit() {
  const { auctionType = '', activityId, skuBoId, skuBoSkuId, activityStatusDict } = useParams('QuotationEdit')
  const lot = { auctionType, activityId, auctionSkuBO: { id: skuBoId, sku: { id: skuBoSkuId } } }
  const terms = Object.hasOwn(termsOf, auctionType) ? termsOf[auctionType] : undefined
  const quote = useRecord({ getData: getAuctionDetail, args: lot, enabled: !!terms && !!activityId })
  const { auctionOfferDetailVOList: bids = [] } = quote.data ?? {}
  if (!terms || !activityId) {
    return (
      <PageWrapper title="报价">
        <Notice text={activityId ? '该竞价无需报价，请到商品页按当前价格成交' : '没有找到该竞价活动'} />
      </PageWrapper>
    )
  }
  const toBid = (typed: OfferInput) => ({ ...lot, auctionStatusDict: activityStatusDict, ...typed })
  return (
    <OfferPage
      title="报价"
      entries={[
        ...terms(quote.data ?? {}),
        { name: 'qty', label: '数量', input: decimal },
        { name: 'amt', label: '价格', input: decimal },
      ]}
      send={typed => acutionPurchaserOffer(toBid(typed))}
      find={typed => findBid(toBid(typed))}
      reread={quote.refresh}
    >
      {bids.length > 0 && (
        <Card title="竞价记录" fields={[{ render: <Offers offers={bids} rows={bidRows} madeAt="报价时间" /> }]} />
      )}
    </OfferPage>
  )
}

/** Terms to show above a bid, by type of auction. Dutch auctions have no bids: the first buyer pays the current price. */
const termsOf: Record<string, ((quote: Quote) => Entry<OfferInput>[]) | undefined> = {
  BRITISH_BIDDING: ({ depositAmt, priceIncreaseRange, startingPrice }) => [
    { label: '保证金', value: depositAmt },
    { label: '加价幅度', value: priceIncreaseRange },
    { label: '起拍价', value: startingPrice },
  ],
  AMERICAN_BIDDING: ({ lastAmt, lastQty, startingPrice }) => [
    { label: '最新价', value: lastAmt },
    { label: '最新量', value: lastQty?.toString() },
    { label: '起拍价', value: startingPrice },
  ],
}
