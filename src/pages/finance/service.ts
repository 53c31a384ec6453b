import { commitOptions, func, loadData, newestFirst, type Paged, type PageQuery, pagedQuery, rowsOf } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { CodeOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import type { CUSTOMER_BILL_STATUS_DICT, OPERATION_TYPES } from './words'

// A dealer's finances: credit, prepaid accounts and bills.

/** A division of the group. Plates grant credit and deposits, areas receive them. */
export type BusinessGroup = { id: number; bizGroupName?: string }

const getGroups = async (kind: 'plate' | 'area') => {
  const answer = await loadData<Paged<BusinessGroup>>({
    modelKey: 'organization2b_BusinessGroupBO',
    viewKey: 'md2b_EntityRoleBO_DealerArchivesList',
    search: pagedQuery({ pageSize: 100 }, newestFirst, ['id', 'bizGroupName']),
    singleResult: false,
    condition: `bizType = '${kind}'`,
  })
  return rowsOf(answer)
}
export const getPlates = () => getGroups('plate')
export const getAreas = () => getGroups('area')

/** Groups as options for sheets and forms. */
export const asOptions = (known: readonly BusinessGroup[]) =>
  known.map(({ id, bizGroupName = '' }) => ({ value: id, label: bizGroupName }))

type Totals = {
  businessAccountType?: string
  totalAmt?: number
  freezeAmt?: number
  platformFreezeAmt?: number
  usedAmt?: number
  availableAmt?: number
}

/** Totals over all plates. */
export async function getTotals(businessAccountType: 'CREDIT' | 'ADVANCE'): Promise<Totals> {
  const conditions = businessAccountType === 'CREDIT' ? { businessAccountType } : {}
  const answer = await func<{ accounts?: Totals[] }>('credit_app_DealerCreditAmountStatisticFunc', conditions)
  return answer?.accounts?.find(account => account.businessAccountType === businessAccountType) ?? {}
}

// Credit

export type CreditType = 'BUSINESS' | 'PROMOTION' | 'PROJECT'

/** Credit that a plate has granted to the company of an area. */
export type CreditRecord = {
  id: number
  creditStatus?: string
  authorizationFromName?: string
  authorizationToName?: string
  /** The order or contract that the credit is for. */
  relatedOrderNo?: string
  relatedOrderTotalAmt?: Money
  totalAmt?: Money
  frozenAmt?: Money
  usedAmt?: Money
  availableAmt?: Money
  greatTotalAmt?: Money
  greatUsedAmt?: Money
  greatAvailableAmt?: Money
  periodOfValidity?: number
  creditConferDate?: number
  /** In days. */
  billPeriod?: number
  creditShareRelationTOList?: { toEntityName?: string; toEntityId?: Id; shareStatus?: string }[]
}

type CreditQuery = { creditType: CreditType; authorizationFromId: number }

export const creditPageQueryFunc = (query: CreditQuery & PageQuery) =>
  func<Paged<CreditRecord>>('credit_app_CreditPageQueryFunc', pagedQuery(query, { field: 'updatedAt', asc: false }))

/** The first plate that has granted business credit. Skips plates whose request fails. */
export async function getFirstWithCredit(plates: readonly BusinessGroup[]) {
  const grants = await Promise.all(plates.map(({ id }) => getBusinessCredit(id).catch(() => undefined)))
  return plates.find((_, index) => grants[index]?.grant) ?? null
}

export const getBusinessCredit = async (authorizationFromId: number) => {
  const answer = await creditPageQueryFunc({ creditType: 'BUSINESS', authorizationFromId, pageSize: 1 })
  return { grant: answer?.data?.[0] }
}

export type CreditApplication = {
  creditType: Exclude<CreditType, 'BUSINESS'>
  /** Whether it is limited to one contract. */
  limitedUsed: boolean
  relatedOrderNo?: string
  authorizationFromId: number
  authorizationToId: number
  amount: number
  alterPeriodOfValidity: number
  alterReason: string
}

export const applyProjectCreditFn = ({ amount, ...application }: CreditApplication) =>
  func(
    'credit_app_CreditAlterFunc',
    { ...application, alterType: 'OPEN', alterAmt: { type: 'global', value: amount }, launchSource: 'H5' },
    commitOptions,
  )

/** Maximum amount of a single application. */
export async function getCreditLimit() {
  const answer = await func<{ projectCreditMaxAmountForOnce?: Money }>('credit_app_CreditBaseSettingQueryFunc')
  return Number(answer?.projectCreditMaxAmountForOnce?.value ?? 0)
}

// Prepaid accounts

export type AdvanceAccount = {
  id: number
  authorizationFromName?: string
  authorizationToName?: string
  assetsAccountInstanceCode?: string
  businessAccountType?: string
  businessAccountStatus?: string
  initAccountAmt?: Money
  frozenAmt?: Money
  platformFrozenAmt?: Money
  /** Older accounts return a plain number. */
  availableAmt?: Money | number
  ownerAccountEntityName?: string
  createdAt?: number
  updatedAt?: number
  relatedErpOrderNo?: string
  // What the deposit can pay for
  sourceCode?: string
  itemCategories?: { category?: { itemCategoryName?: string; itemCategoryCode?: string } }[]
  skus?: { skuName?: string; skuCode?: string; materialCode?: string }[]
}

export const preDepositAccountList = (query: { businessAccountStatus?: string } & PageQuery) =>
  func<Paged<AdvanceAccount>>('credit_app_AdvanceAccountPageQueryFunc', pagedQuery(query, newestFirst))

export const getAccountDeail = (id: Id) => func<AdvanceAccount>('credit_app_AdvanceAccountQueryDetailFunc', { id })

export type AdvanceAccountOperation = {
  id: number
  operationType?: CodeOf<typeof OPERATION_TYPES>
  changeAmt?: Money
  beforeAmt?: Money
  afterAmt?: Money
  afterAvailableAmt?: Money
  createdAt?: number
  relatedOrderNo?: string
  relatedBillNo?: string
}

export const getHistoryList = (query: { accountId: Id } & PageQuery) =>
  func<Paged<AdvanceAccountOperation>>('credit_app_AdvanceAccountOperatorPageQueryFunc', pagedQuery(query, newestFirst))

// Bills

export type CustomerBill = {
  id: number
  code?: string
  billStatusDict?: CodeOf<typeof CUSTOMER_BILL_STATUS_DICT>
  startAt?: number
  endAt?: number
  createdAt?: number
  frontConfirmedAt?: number
  failedReason?: string
  debtTotalAmt?: number
  company?: { companyName?: string }
  detailGroup?: BillGroup[]
}

export type BillGroup = {
  settlementName?: string
  areaCompanyName?: string
  debtTotalAmt?: number
  details?: CustomerBillDetail[]
}

export type CustomerBillDetail = {
  happenAt?: number
  businessType?: string
  sourceOrderType?: string
  orderCode?: string
  skuJson?: {
    materialCode?: string
    skuName?: string
    attributes?: { attrKey?: string; attrVal?: string }[]
    salePrcUnit?: { unitName?: string }
  }
  tradeQty?: number
  currencyType?: string
  paidAmt?: Money
  receiveAmt?: Money
  debtAmt?: number
  salePrc?: Money
  invoiceNum?: string
}

export const financialPageQueryFunc = (query: PageQuery) =>
  func<Paged<CustomerBill>>('credit_app_CustomerBillV2PageWebFunc', pagedQuery(query, { field: 'updatedAt', asc: false }))

export const getBillDetail = (id: Id) => func<CustomerBill>('credit_app_CustomerBillV2DetailPageWebFunc', { id })

export type BillAnswer = { confirm: boolean; failedReason: string }

export const confirmBill = (answer: BillAnswer & { id: number }) =>
  func('credit_app_CustomerBillConfirmV2WebFunc', answer, commitOptions)

// Transactions

export type AccountTurnover = {
  id: number
  createdAt?: number
  sourceCode?: string
  sourceBizActivityDict?: string
  changeAmt?: Money
  balanceAmt?: Money
}

const turnoverFields = [
  'id',
  'accountSerialNumber',
  { name: 'ownerAccountInstance', fields: ['id', 'assetsAccountInstanceName'] },
  'createdAt',
  'turnoverTypeDict',
  'sourceTypeDict',
  'sourceCode',
  'sourceBizActivityDict',
  'changeAmt',
  'balanceAmt',
  'remarks',
]

export const getAssetsAccountViewFlow = ({ accountId, ...page }: { accountId: Id } & PageQuery) =>
  loadData<Paged<AccountTurnover>>({
    modelKey: 'account_AssetsAccountTurnoverBO',
    search: pagedQuery(page, { field: 'tradeTime', fields: ['tradeTime'], asc: false }, turnoverFields),
    singleResult: false,
    condition: 'ownerAccountInstance.id = ?',
    conditionParams: [{ type: 'Literal', value: accountId }],
  })
