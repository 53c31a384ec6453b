import type { ReactNode } from 'react'
import { formatMessage, messagesUnder, type Translatable } from '@/core/intl'
import type { Row } from '@/shared/cards/Card'
import { FieldRow } from '@/shared/cards/FieldRow'
import type { RecordSection } from '@/shared/cards/RecordPage'
import { Files } from '@/shared/files/Files'
import type { Entry, Field } from '@/shared/forms/entries'
import { digits, latinCode, telephone } from '@/shared/forms/keyboards'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { ORGANIZATION, ORGANIZATION_TYPE, TAXPAYER, TAXPAYER_TYPE } from '@/vocabulary/merchants'
import { type ApplicationForm, type Conditions, getCategoryList, type MerchantApplication, toForm } from './service'

// Fields of the application, for the form and for the detail page.

const t = messagesUnder('merchant.apply.info')

type FieldDefinition = {
  entry: Field<ApplicationForm>
  /** The value as text. `draw` renders the whole row instead. */
  text?: (application: MerchantApplication) => string | undefined
  draw?: (application: MerchantApplication) => ReactNode
}

const atMost = (length: number, fault: Translatable) => (text: string) => text.length > length && fault
const images = { kind: 'pictures', as: 'urls', limit: 5, quality: 0.9 } as const

/** Always part of the form. */
const basic: FieldDefinition[] = [
  {
    entry: {
      name: 'companyName',
      label: t('companyName', '企业名称'),
      missing: t('pleaseInputCompanyName', '请输入企业全称，需与营业执照一致'),
      wrong: atMost(50, t('companyNameMaxCharacters', '企业名称最多不超过50字符')),
    },
  },
  {
    entry: {
      name: 'organizationType',
      label: t('organizationType', '组织机构类型'),
      kind: 'choice',
      options: ORGANIZATION_TYPE,
      missing: t('pleaseSelectOrganizationType', '请选择组织机构类型'),
    },
    text: ({ organizationType }) => labelOf(ORGANIZATION, organizationType),
  },
  {
    entry: {
      name: 'socialCreditCode',
      label: t('socialCreditCode', '统一社会信用代码'),
      input: latinCode,
      missing: t('pleaseInputSocialCreditCode', '请输入社会信用代码，需与营业执照一致'),
      wrong: atMost(18, t('socialCreditCodeMaxLength', '社会信用代码长度不超过18位')),
    },
  },
  {
    entry: {
      name: 'companyCorporation',
      label: t('companyCorporation', '法定代表人'),
      missing: t('pleaseInputCompanyCorporation', '请输入法定代表人，需与营业执照一致'),
      wrong: atMost(50, t('companyCorporationMaxLength', '法定代表人长度不得超过50个字符')),
    },
  },
  {
    entry: {
      name: 'categoryList',
      label: t('categoryList', '经营类目'),
      kind: 'choices',
      options: getCategoryList,
      searchHint: { id: 'merchant.apply.placeInputCategoryList', defaultMessage: '请输入经营类目名称' },
      missing: t('pleaseSelectCategoryList', '请选择选择经营类目'),
    },
    text: ({ categoryList }) => categoryList?.map(({ categoryName }) => categoryName).join(','),
  },
  {
    entry: {
      name: 'companyAttachment',
      label: t('companyAttachment', '营业执照'),
      ...images,
      hint: t('companyAttachmentMaxLimit', '请上传小于5MB的PNG或JPG的图片'),
      missing: t('pleaseUploadCompanyAttachment', '请上传营业执照'),
    },
    draw: ({ companyAttachment }) => {
      const [license] = companyAttachment?.files ?? []
      return renderPictures(t('companyAttachment', '营业执照'), license && [license])
    },
  },
  {
    entry: {
      name: 'specialCategoryAttachment',
      label: t('specialCategoryAttachment', '特殊类目经营资质'),
      ...images,
      most: 6,
      hint: t('specialCategoryAttachmentLimit', '请上传小于5MB的PNG或JPG的图片，仅特殊类目需要上传，最多上传6张'),
    },
    draw: ({ specialCategoryAttachment }) =>
      renderPictures(t('specialCategoryAttachment', '特殊类目经营资质'), specialCategoryAttachment?.files),
  },
]

function renderPictures(label: Parameters<typeof formatMessage>[0], files?: { url: string }[]) {
  const title = formatMessage(label)
  if (!files) return <FieldRow label={title} value="-" />
  return <Files title={title} files={files.map(({ url }) => ({ url, name: '', type: 'png' }))} />
}

/** The backend decides which of these are part of the form. */
const optionalSections: { title: Translatable; fields: FieldDefinition[] }[] = [
  {
    title: t('managementInfo', '经营信息'),
    fields: [
      {
        entry: {
          name: 'district',
          label: t('district', '地区'),
          kind: 'region',
          level: 4,
          hint: t('pleaseSelectTheDistrict', '请选择所在地区'),
          missing: t('pleaseSelectDistrict', '请选择企业所在地区'),
        },
        text: ({ address }) =>
          [...(address?.districtList ?? [])]
            .reverse()
            .map(({ districtName }) => districtName)
            .join(' '),
      },
      {
        entry: {
          name: 'companyAddress',
          label: t('companyAddress', '地址'),
          missing: t('pleaseInputCompanyAddress', '请输入企业地址'),
          wrong: atMost(100, t('companyAddressMAxLength', '企业地址不超过100字符')),
        },
      },
      {
        entry: {
          name: 'companyFunding',
          label: t('companyFunding', '注册资本'),
          unit: t('companyFundingMoney', '万元'),
          input: { inputMode: 'decimal' },
          missing: t('pleaseInputCompanyFunding', '请输入注册资本'),
          wrong: funding =>
            !/^\d{1,10}(\.\d{1,4})?$/.test(funding) &&
            t('companyFundingMaxMoney', '注册资本不可超过99万亿，如不足一万，可输入小数。'),
        },
        text: ({ companyFunding }) => (companyFunding ? `${companyFunding}万元` : undefined),
      },
      {
        entry: {
          name: 'foundDate',
          label: t('foundDate', '成立日期'),
          kind: 'day',
          missing: t('pleaseSelectFoundDate', '请选择成立日期'),
        },
      },
      {
        entry: {
          name: 'openDate',
          label: t('openDate', '营业期限开始日期'),
          kind: 'day',
          missing: t('pleaseSelectOpenDate', '请选择营业期限开始日期'),
        },
      },
      {
        entry: {
          name: 'closeDate',
          label: t('closeDate', '营业期限结束日期'),
          kind: 'day',
          missing: t('pleaseSelectCloseDate', '请选择营业期限结束日期'),
        },
      },
    ],
  },
  {
    title: t('invoiceInfo', '开票信息'),
    fields: [
      {
        entry: {
          name: 'taxpayersType',
          label: t('taxpayersType', '纳税人类别'),
          kind: 'choice',
          options: TAXPAYER_TYPE,
          missing: t('pleaseSelectTaxpayersType', '请选择纳税人类别'),
        },
        text: ({ taxpayersType }) => labelOf(TAXPAYER, taxpayersType),
      },
      {
        entry: {
          name: 'taxpayersNum',
          label: t('taxpayersNum', '纳税人识别号'),
          input: latinCode,
          missing: t('pleaseSelectTaxpayersNum', '请输入纳税人识别号'),
          wrong: atMost(18, t('taxpayersNumMaxLength', '纳税人识别号长度不超过18位')),
        },
      },
      {
        entry: {
          name: 'branchBankName',
          label: t('branchBankName', '开户银行'),
          missing: t('pleaseInputBranchBankName', '请输入开户银行'),
          wrong: atMost(30, t('branchBankNameMaxLength', '开户银行长度不超过30个字符')),
        },
        text: ({ companyBankAccount }) => companyBankAccount?.branchBankName,
      },
      {
        entry: {
          name: 'accountName',
          label: t('accountName', '开户名称'),
          missing: t('pleaseInputAccountName', '请输入开户名称'),
          wrong: atMost(50, t('accountNameMaxLength', '开户名称不得多于50字')),
        },
        text: ({ companyBankAccount }) => companyBankAccount?.accountName,
      },
      {
        entry: {
          name: 'bankAccount',
          label: t('bankAccount', '银行账号'),
          input: digits,
          missing: t('pleaseInputBankAccount', '请输入银行账号'),
          wrong: atMost(50, t('pleaseInputRightBankAccount', '请输入正确的银行账号')),
        },
        text: ({ companyBankAccount }) => companyBankAccount?.bankAccount,
      },
    ],
  },
  {
    title: t('otherInfo', '拓展信息'),
    fields: [
      {
        entry: {
          name: 'companyWebsite',
          label: t('companyWebsite', '官网'),
          missing: { id: 'merchant.apply.info.pleaseInputCompanyWebsite', defaultMessage: '请输入官网' },
          wrong: atMost(200, t('companyWebsiteMaxLength', '官网长度不超过200个字符串')),
        },
      },
      {
        entry: {
          name: 'companyPhone',
          label: t('companyPhone', '电话'),
          input: telephone,
          missing: t('pleaseInputCompanyPhone', '请输入电话'),
          wrong: atMost(20, t('pleaseInputRightCompanyPhone', '请输入正确的电话')),
        },
      },
      {
        entry: {
          name: 'bizScope',
          label: t('bizScope', '经营范围'),
          missing: t('pleaseInputBizScope', '请输入经营范围'),
          wrong: atMost(200, t('bizScopeMaxLength', '经营范围不超过200字符')),
        },
      },
      {
        entry: {
          name: 'companyDscp',
          label: t('companyDscp', '公司介绍'),
          missing: t('pleaseInputCompanyDscp', '请输入公司介绍'),
          wrong: atMost(200, t('companyDscpMaxLength', '公司介绍不得超过200个字符')),
        },
      },
    ],
  },
]

const basicTitle = t('basicInfo', '基本信息')

/** Fields of the form under the given conditions. */
export const entriesUnder = ({ shown, required }: Conditions): Entry<ApplicationForm>[] => [
  { title: basicTitle },
  ...basic.map(({ entry }) => entry),
  ...optionalSections.flatMap(({ title, fields }): Entry<ApplicationForm>[] => {
    const visible = fields.map(({ entry }) => entry).filter(({ name }) => shown.includes(name))
    if (!visible.length) return []
    return [{ title }, ...visible.map(entry => (required.includes(entry.name) ? entry : { ...entry, missing: undefined }))]
  }),
]

/** Sections of the detail page under the given conditions. */
export const sectionsUnder = ({ shown }: Conditions): RecordSection<MerchantApplication>[] => [
  { title: basicTitle, rows: basic.map(toRow) },
  ...optionalSections
    .map(({ title, fields }) => ({ title, rows: fields.filter(({ entry }) => shown.includes(entry.name)).map(toRow) }))
    .filter(({ rows }) => rows.length),
]

const toRow = ({ entry, text, draw }: FieldDefinition): Row<MerchantApplication> =>
  draw
    ? { draw }
    : {
        label: entry.label ?? '',
        value: application => {
          if (text) return text(application)
          const value = toForm(application)[entry.name]
          return typeof value === 'number' ? formatDate(value, 'day') : String(value ?? '')
        },
      }
