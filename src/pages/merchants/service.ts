import { commitOptions, flow, func, type Paged, pagedQuery, rowsOf } from '@/core/operations'
import { type DistrictEntry, getReceiveAddress, type RegionAddress } from '@/vocabulary/addresses'
import {
  type APPLY_STATUS,
  MERCHANT_APPLY_CONDITION_NAME,
  MERCHANT_APPLY_CONDITION_VALUE,
  type ORGANIZATION,
  type TAXPAYER,
} from '@/vocabulary/merchants'

// A company's application to sell on the mall.

export type MerchantApplication = {
  id?: number
  merchantCode?: string
  auditStatus?: keyof typeof APPLY_STATUS
  rejectReason?: string
  companyName?: string
  organizationType?: keyof typeof ORGANIZATION
  socialCreditCode?: string
  companyCorporation?: string
  categoryList?: { id: number; categoryName?: string }[]
  companyAttachment?: Pictures
  specialCategoryAttachment?: Pictures
  district?: { id?: number | string }
  /** The same region by level, smallest first. */
  address?: { districtList?: DistrictEntry[] }
  companyAddress?: string
  /** In units of 10,000 yuan. */
  companyFunding?: number
  foundDate?: number
  openDate?: number
  closeDate?: number
  taxpayersType?: keyof typeof TAXPAYER
  taxpayersNum?: string
  companyBankAccount?: { branchBankName?: string; accountName?: string; bankAccount?: string }
  companyWebsite?: string
  companyPhone?: string
  bizScope?: string
  companyDscp?: string
}
type Pictures = { files?: { url: string }[] }

export type ApplicationForm = Omit<
  MerchantApplication,
  | 'id'
  | 'categoryList'
  | 'companyAttachment'
  | 'specialCategoryAttachment'
  | 'district'
  | 'address'
  | 'companyFunding'
  | 'companyBankAccount'
> & {
  categoryList?: number[]
  companyAttachment?: readonly string[]
  specialCategoryAttachment?: readonly string[]
  district?: Partial<RegionAddress>
  companyFunding?: string
  branchBankName?: string
  accountName?: string
  bankAccount?: string
}

/** Fields and agreements that the backend asks for in addition to the basic fields. */
export type Conditions = {
  shown: string[]
  required: string[]
  agreements: { id: number; title?: string }[]
}

type Condition = {
  name?: string
  condition?: string
  settingContentBO?: { nameField?: string }
  cmsMiscArticleBO?: { id: number; title?: string }
}

/** Undefined if the backend returns no configuration, since the required agreements are then unknown. */
export async function getApplyConfig(): Promise<Conditions | undefined> {
  const answer = await flow<{ settledConditionBOList?: Condition[] }>('b2b_item_QueryMerchantSettledConfigurationFlow', {})
  const conditions = answer?.settledConditionBOList
  if (!conditions) return undefined
  const fields = conditions.filter(({ name }) => name === MERCHANT_APPLY_CONDITION_NAME.formField)
  const keysOf = (list: Condition[]) => list.flatMap(({ settingContentBO }) => settingContentBO?.nameField ?? [])
  return {
    shown: keysOf(fields),
    required: keysOf(fields.filter(({ condition }) => condition !== MERCHANT_APPLY_CONDITION_VALUE.optional)),
    agreements: conditions
      .filter(({ name }) => name === MERCHANT_APPLY_CONDITION_NAME.agreement)
      .flatMap(({ cmsMiscArticleBO }) => cmsMiscArticleBO ?? []),
  }
}

/** The user's application, or an empty record if there is none. */
export const getApplyDetail = async () => (await flow<MerchantApplication>('b2b_item_QueryMerchantFrontDetailFlow', null)) ?? {}

export async function getCategoryList() {
  const answer = await func<Paged<{ id: number; categoryName?: string }>>(
    'b2b_item_PageFirstLevelCategoryFunc',
    pagedQuery({ pageSize: 1000 }),
  )
  return rowsOf(answer).map(({ id, categoryName = '' }) => ({ value: id, label: categoryName }))
}

export function toForm(application: MerchantApplication): ApplicationForm {
  const { categoryList, companyAttachment, specialCategoryAttachment, address, companyFunding, companyBankAccount, ...form } =
    application
  const urls = (pictures?: Pictures) => pictures?.files?.map(({ url }) => url)
  return {
    ...form,
    ...companyBankAccount,
    categoryList: categoryList?.map(({ id }) => id),
    companyAttachment: urls(companyAttachment),
    specialCategoryAttachment: urls(specialCategoryAttachment),
    companyFunding: companyFunding?.toString(),
    district: address?.districtList && getReceiveAddress(address.districtList),
  }
}

const days = ['foundDate', 'openDate', 'closeDate'] as const

/** Fields that were not part of the form are omitted, so that they stay unchanged. */
export function apply(form: ApplicationForm, known: MerchantApplication, { shown }: Conditions) {
  const { id, merchantCode } = known
  const { branchBankName, accountName, bankAccount, district, ...facts } = form
  const bank = Object.entries({ branchBankName, accountName, bankAccount }).filter(([name]) => shown.includes(name))
  const files = (urls: readonly string[] = []) => ({ files: urls.map(url => ({ url })) })
  const application = {
    ...facts,
    ...Object.fromEntries(days.filter(day => shown.includes(day)).map(day => [day, form[day] ?? null])),
    ...(district && { district: { id: district.streetId || district.regionId || district.cityId || district.provinceId } }),
    categoryList: form.categoryList?.map(category => ({ id: category })) ?? [],
    companyAttachment: files(form.companyAttachment),
    specialCategoryAttachment: files(form.specialCategoryAttachment),
    ...((bank.length || !id) && {
      companyBankAccount: { ...known.companyBankAccount, ...Object.fromEntries(bank), accountType: 'RECEIVE' },
    }),
    selfManagement: false,
    createType: 'APPLY',
  }
  return id
    ? flow('b2b_item_UpdateMerchantFlow', { id, merchantCode, ...application }, commitOptions)
    : flow('b2b_item_CreateMerchantFlow', application, commitOptions)
}
