import { dictionary } from './dictionary'

/** Types of strategic customers. */
export const [BigConsumerTypeDict, BigConsumerTypeDictMap] = dictionary({
  DCR_COMPANY: '装饰公司',
  PROPERTY_DEVELOPER: '地产开发商',
  GOV_ENTERPRISE_UNIT: '政企单位',
  GOV_ORGANIZATION: '政府组织',
  CONSTRUCTOR: '施工方',
  GENERAL_CONTRACTOR: '总包方',
  ENTERPRISE_PARTY_A: '企业甲方',
  OWNER_UNIT: '业主单位',
  CENTRAL_STATE_OWNED_ENTERPRISE_UNIT: '央国企单位',
  DESIGNING_INSTITUTE: '设计院',
})

export const ORGANIZATION = {
  ENTERPRISE: '企业',
  PERSONAL: '个体工商户',
  INSTITUTION: '事业单位',
  ORGAN: '机关',
  OTHER: '其他',
}
export const [ORGANIZATION_TYPE] = dictionary(ORGANIZATION)

export const TAXPAYER = { GENERAL_TAXPAYER: '一般纳税人', SMALL_TAXPAYER: '小规模纳税人' }
export const [TAXPAYER_TYPE] = dictionary(TAXPAYER)

/** States of a merchant's application to sell on the mall. */
export const SETTLE_APPLY_STATUS = { audit: 'WAITING', auditFail: 'AUDIT_FAILED', hasAudited: 'AUDIT_PASS' } as const
export const APPLY_STATUS = { WAITING: 0, AUDIT_FAILED: 1, AUDIT_PASS: 2 } as const

// Fields and conditions of a merchant's application.
export const MERCHANT_APPLY_CONDITION_NAME = { agreement: 'AGREE_AGREEMENT', formField: 'FILL_IN_INFORMATION' } as const
export const MERCHANT_APPLY_CONDITION_VALUE = { equal: 'EQUAL', required: 'REQUIRED', optional: 'OPTIONAL' } as const
export const MERCHANT_APPLY_CONDITION_FIELD = {
  district: 'district',
  companyAddress: 'companyAddress',
  companyFunding: 'companyFunding',
  foundDate: 'foundDate',
  openDate: 'openDate',
  closeDate: 'closeDate',
  taxpayersType: 'taxpayersType',
  taxpayersNum: 'taxpayersNum',
  branchBankName: 'branchBankName',
  accountName: 'accountName',
  bankAccount: 'bankAccount',
  companyWebsite: 'companyWebsite',
  companyPhone: 'companyPhone',
  bizScope: 'bizScope',
  companyDscp: 'companyDscp',
} as const
