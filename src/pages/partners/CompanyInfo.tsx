import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import type { Row } from '@/shared/cards/Card'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { Files } from '@/shared/files/Files'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { INVOICE_TYPES_MAP } from '@/vocabulary/invoices'
import { BigConsumerTypeDictMap, TAXPAYER } from '@/vocabulary/merchants'
import { isDistributor } from '@/vocabulary/roles'
import { type Contact, type PartnerProfile, queryPartnerDetail } from './service'

type Profile = Row<PartnerProfile>

/** Profile of a dealer's or big customer's company. */
export default function CompanyInfo() {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const isDealer = isDistributor(role)
  const profile = useRecord({ getData: queryPartnerDetail })
  return (
    <RecordPage
      title={formatMessage({ id: 'user.companyInfo.companyInfo', defaultMessage: '企业信息' })}
      of={profile}
      emptyLabel="暂无企业信息"
      sections={({ saleAddressList = [], companyContactList = [] }) => [
        ...(isDealer ? dealerSections : bigCustomerSections),
        ...(isDealer ? saleAddressList : []).map(address => section('地址信息', saleAddressRows(address))),
        ...companyContactList.map(contact => section('联系人信息', contactRows(contact, isDealer))),
      ]}
    />
  )
}

const section = (title: string, facts: readonly (readonly [label: string, value?: string])[]): RecordSection<PartnerProfile> => ({
  title,
  rows: facts.map(([label, value]) => ({ label, value: () => value })),
})

type Districts = PartnerProfile['districtList']
const joinNames = (districts: Districts = []) => districts.map(({ districtName }) => districtName).join('/')
/** The backend returns the smallest district first. */
const formatRegion = (districts: Districts = []) => joinNames([...districts].reverse())

const saleAddressRows = ({ saleDistrictList, ...contact }: Contact & { saleDistrictList?: Districts }) =>
  [
    ['销售区域', joinNames(saleDistrictList)],
    ['详细地址', contact.addressDetail],
    ['联系人', contact.contactName],
    ['办公电话', contact.companyTelephone],
    ['移动电话', contact.contactPhone],
  ] as const

const contactRows = ({ contactName, companyTelephone, contactPhone, addressDetail }: Contact, isDealer: boolean) => [
  ['姓名', contactName] as const,
  ...(isDealer ? [['固定电话', companyTelephone] as const] : []),
  ['移动电话', contactPhone] as const,
  ['详细地址', addressDetail] as const,
]

type AttachmentKey = {
  [Key in keyof PartnerProfile]-?: NonNullable<PartnerProfile[Key]> extends { files?: unknown } ? Key : never
}[keyof PartnerProfile]

const files = (title: string, key: AttachmentKey): Profile => ({
  draw: profile => <Files title={title} files={profile[key]?.files} />,
})

const name: Profile[] = [
  { label: '公司名称', value: ({ companyName }) => companyName },
  { label: '公司简称', value: ({ shortName }) => shortName },
  { label: '统一社会信用代码', value: ({ socialCreditCode }) => socialCreditCode },
]
const settlement: Profile[] = [
  { label: '法定代表人', value: ({ companyCorporation }) => companyCorporation },
  { label: '结算币别', value: ({ currency }) => currency?.currencyName },
  { label: '发票类型', value: ({ invoiceType }) => labelOf(INVOICE_TYPES_MAP, invoiceType) },
]
const place: Profile[] = [
  { label: '地区', value: ({ districtList }) => formatRegion(districtList) },
  { label: '公司地址', value: ({ companyAddress }) => companyAddress },
  { label: '是否三证合一', value: ({ isUnifiedCode }) => (isUnifiedCode ? '是' : '否') },
]
const license: Profile[] = [
  { label: '营业执照号', value: ({ licenseCode }) => licenseCode },
  files('营业执照', 'companyAttachment'),
  { label: '纳税人类别', value: ({ taxpayersType }) => labelOf(TAXPAYER, taxpayersType) },
  { label: '默认税率', value: ({ defaultTax }) => (defaultTax || defaultTax === 0 ? `${defaultTax}%` : undefined) },
  { label: '工商注册号', value: ({ businessRegistrationNum }) => businessRegistrationNum },
  { label: '注册资本', value: ({ companyFunding }) => (companyFunding ? `${companyFunding}万元` : undefined) },
  { label: '成立日期', value: ({ foundDate }) => formatDate(foundDate, 'day') },
  { label: '营业期限开始日期', value: ({ openDate }) => formatDate(openDate, 'day') },
  { label: '营业期限结束日期', value: ({ closeDate }) => formatDate(closeDate, 'day') },
]

const dealerSections: RecordSection<PartnerProfile>[] = [
  { title: '基本信息', rows: [...name, ...settlement] },
  {
    title: '经营信息',
    rows: [
      ...place,
      ...license,
      files('授权委托书', 'powerOfAttorney'),
      files('授权人身份复印件', 'authorizedIdentity'),
      files('法人身份证复印件', 'legalPersonIdentity'),
      files('业务经理复印件', 'businessIdentity'),
      files('一二级授权委托书', 'authorizedAttachment'),
      files('其他附件', 'otherAttachment'),
    ],
  },
  {
    title: '开票信息',
    rows: [
      { label: '开票抬头', value: ({ companyInvoice }) => companyInvoice?.invoiceTitle },
      { label: '纳税登记号', value: ({ companyInvoice }) => companyInvoice?.taxpayersNum },
      { label: '通讯地址', value: ({ companyInvoice }) => companyInvoice?.enterpriseAddress },
      { label: '联系电话', value: ({ companyInvoice }) => companyInvoice?.phone },
      { label: '开户银行', value: ({ companyInvoice }) => companyInvoice?.bankName },
      { label: '开户账号', value: ({ companyInvoice }) => companyInvoice?.bankAccount },
    ],
  },
  {
    title: '收款信息',
    rows: [
      { label: '开户银行', value: ({ companyBankAccount }) => companyBankAccount?.bankName },
      { label: '银行账号', value: ({ companyBankAccount }) => companyBankAccount?.bankAccount },
    ],
  },
]

const bigCustomerSections: RecordSection<PartnerProfile>[] = [
  {
    title: '基本信息',
    rows: [
      ...name,
      {
        label: '客户类型',
        value: ({ consumerType }) => consumerType?.map(code => labelOf(BigConsumerTypeDictMap, code, code)).join(','),
      },
      ...settlement,
      files('合作协议', 'cooperationAttach'),
    ],
  },
  {
    title: '经营信息',
    rows: [
      ...place,
      { label: '主营地区', value: ({ serviceDistrictEdit }) => formatRegion(serviceDistrictEdit) },
      ...license,
      { label: '年销售额', value: ({ annualSalesPrc }) => `${annualSalesPrc?.value || '-'}万元` },
      { label: '行业内排名', value: ({ industryRank }) => industryRank },
    ],
  },
]
