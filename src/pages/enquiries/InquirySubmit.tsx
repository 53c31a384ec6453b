import type { Id } from '@/core/pages'
import type { Entry } from '@/shared/forms/entries'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { readJson } from '@/shared/page/readJson'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { decimal, OfferPage } from './OfferPage'
import { getEnquiryDetail, getNewsInquiry, inquiryOffer, type OfferInput } from './service'

type ItemInfo = { itemId?: Id; shopId?: Id; inquiryRule?: { id?: Id } }

/** The buyer's response to a shop's latest offer. */
export default function InquirySubmit() {
  const { inquiryDetailId, skuId, supplierId, itemInfo } = useParams('InquirySubmit')
  const { itemId, shopId, inquiryRule } = readJson<ItemInfo>(itemInfo) ?? {}
  const isKnown = !!(inquiryDetailId || skuId)
  const newest = useRecord({
    getData: getNewsInquiry,
    args: { inquiryDetailId, skuId },
    enabled: isKnown,
    isOnShow: true,
  })
  if (!isKnown) {
    return (
      <PageWrapper title="报盘">
        <Notice text="没有找到该询价单" />
      </PageWrapper>
    )
  }
  const { amt, qty } = newest.data ?? {}
  const none = newest.loading ? '加载中...' : '-无-'
  const missing = '报盘数量或报盘价格不能为空'
  const entries: Entry<OfferInput>[] = [
    { label: '最新价', value: amt || none },
    { label: '最新量', value: qty || none },
    { name: 'qty', label: '报盘数量', missing, input: { ...decimal, autoFocus: true } },
    { name: 'amt', label: '报盘价格', missing, input: decimal },
  ]
  return (
    <OfferPage
      title="报盘"
      entries={entries}
      send={typed =>
        inquiryOffer({ shopId, inquiryRuleId: inquiryRule?.id, skuId, itemId, ...typed, inquiryDetailId, supplierId })
      }
      find={async typed => {
        const last = await getNewsInquiry({ inquiryDetailId, skuId })
        if (last.amt !== Number(typed.amt) || last.qty !== Number(typed.qty)) return
        // If the shop has offered the same values, it is still the buyer's turn.
        const enquiry = inquiryDetailId ? await getEnquiryDetail(inquiryDetailId) : undefined
        return enquiry?.inquiryDetailStatus === 'WAIT_OFFER' ? undefined : last
      }}
      reread={newest.refresh}
    />
  )
}
