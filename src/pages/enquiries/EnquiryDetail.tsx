import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Row } from '@/shared/cards/Card'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { StatusText } from '@/shared/cards/StatusText'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { labelOf } from '@/vocabulary/dictionary'
import { type Amount, money } from '@/vocabulary/formatPrice'
import { enquiryActions } from './negotiation'
import { Offers } from './Offers'
import { type Enquiry, type EnquiryOffer, getEnquiryDetail } from './service'
import { InquiryActionDict, InquiryDetailStatusDict } from './words'

/** Offers that a buyer and a shop have exchanged for one SKU. */
export default function EnquiryDetail() {
  const { itemId = '' } = useParams('EnquiryDetail')
  const enquiry = useRecord({ getData: getEnquiryDetail, args: itemId, enabled: !!itemId, isOnShow: true })
  const answer = useAction((press: () => unknown) => press())
  return (
    <RecordPage
      title="询价详情"
      of={enquiry}
      emptyLabel="没有找到该询价单"
      sections={sections}
      foot={record =>
        enquiryActions(record, enquiry.refresh)
          .filter(({ when }) => when)
          .map(({ label, press }) => ({ label, press: () => answer.run(press), disabled: answer.busy }))
      }
    />
  )
}

const offerRows: Row<EnquiryOffer>[] = [
  { label: '报价人', value: ({ offerMan }) => offerMan?.username },
  { label: '单价', value: ({ offerAmt }) => price(offerAmt) },
  { label: '数量', value: ({ offerQty }) => offerQty },
  { label: '询价方向', value: ({ inquiryType }) => inquiryType },
]

const sections: RecordSection<Enquiry>[] = [
  {
    title: '基本信息',
    rows: [
      { label: '商品名称', value: ({ item }) => item?.itemName },
      { label: 'SKU编码', value: ({ sku }) => sku?.skuCode },
      {
        label: '销售属性',
        value: ({ sku }) => sku?.attributes?.map(({ attrKey, attrVal }) => `${attrKey}：${attrVal}`).join(';'),
      },
      { label: '商品价格', value: ({ sku }) => price(sku?.salePrc?.value) },
      { label: '未税价格', value: ({ sku }) => money(sku?.excludeTaxSalePrc) },
      { label: '询价单编码', value: ({ inquiryDetailCode }) => inquiryDetailCode },
      { label: '店铺编码', value: ({ shop }) => shop?.siteCode },
      { label: '店铺名称', value: ({ shop }) => shop?.siteName },
      {
        label: '状态',
        value: ({ inquiryDetailStatus }) => <StatusText states={InquiryDetailStatusDict} code={inquiryDetailStatus} />,
      },
      { label: '采购商编码', value: ({ purchaser }) => purchaser?.entityCode },
      { label: '采购商名称', value: ({ purchaser }) => purchaser?.entityName },
    ],
  },
  {
    title: '规则信息',
    rows: [
      { label: '规则编码', value: ({ inquiryRule }) => inquiryRule?.code },
      { label: '单据流向', value: ({ inquiryRule }) => labelOf(InquiryActionDict, inquiryRule?.action) },
      {
        label: '有效期',
        value: ({ inquiryRule: { effectStartAt, effectEndAt } = {} }) => effectStartAt && `${effectStartAt} ~ ${effectEndAt}`,
      },
    ],
  },
  {
    title: '报价信息',
    rows: [{ draw: ({ inquiryOfferList }) => <Offers offers={inquiryOfferList} rows={offerRows} madeAt="创建时间" /> }],
  },
]

/** Zero means that there is no price. */
const price = (amount: Amount) => (Number(amount) ? <Text style={styles.price}>{money(amount)}</Text> : '-')

const styles = createStyle({ price: { ...texts.body, color: '$priceColor' } })
