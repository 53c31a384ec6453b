import { empty, flag, id, list, looseRecord, number, oneOf, paged, record, reference, text } from './arguments'
import { flow, func, page, personalRecords, refuse } from './mall'
import { districtChain } from './world/districts'
import type { World } from './world/world'

// Applications of companies to sell on the mall.

const day = number.nullable()
const pictures = record({ files: list(looseRecord({ url: text })) })

const application = {
  companyName: text.max(50),
  organizationType: oneOf('ENTERPRISE', 'PERSONAL', 'INSTITUTION', 'ORGAN', 'OTHER'),
  socialCreditCode: text.max(18),
  companyCorporation: text.max(50),
  categoryList: list(reference).min(1),
  companyAttachment: pictures,
  specialCategoryAttachment: pictures,
  district: reference.optional(),
  companyAddress: text.optional(),
  companyFunding: text.optional(),
  foundDate: day.optional(),
  openDate: day.optional(),
  closeDate: day.optional(),
  taxpayersType: oneOf('GENERAL_TAXPAYER', 'SMALL_TAXPAYER').optional(),
  taxpayersNum: text.optional(),
  companyBankAccount: record({
    branchBankName: text.optional(),
    accountName: text.optional(),
    bankAccount: text.optional(),
    accountType: oneOf('RECEIVE'),
  }).optional(),
  companyWebsite: text.optional(),
  companyPhone: text.optional(),
  bizScope: text.optional(),
  companyDscp: text.optional(),
  selfManagement: flag,
  createType: oneOf('APPLY'),
}

type Application = {
  merchantCode: string
  auditStatus: 'WAITING' | 'AUDIT_PASS' | 'AUDIT_FAILED'
  rejectReason?: string
  facts: object & { district?: { id: number }; categoryList: { id: number }[] }
}

const applications = personalRecords<Application>('入驻申请', () => [])

/** Decides the newest application on behalf of a tester. A reason means rejection. */
export function decideMerchant(world: World, rejectReason?: string) {
  const waiting = applications.all(world).findLast(({ auditStatus }) => auditStatus === 'WAITING')
  const auditStatus = rejectReason ? 'AUDIT_FAILED' : 'AUDIT_PASS'
  Object.assign(waiting ?? refuse('没有待审核的入驻申请'), { auditStatus, rejectReason })
  return auditStatus
}

const asked: [name: string, condition: 'REQUIRED' | 'OPTIONAL'][] = [
  ['district', 'REQUIRED'],
  ['companyAddress', 'REQUIRED'],
  ['companyFunding', 'OPTIONAL'],
  ['foundDate', 'OPTIONAL'],
  ['taxpayersType', 'OPTIONAL'],
  ['branchBankName', 'OPTIONAL'],
  ['bankAccount', 'OPTIONAL'],
  ['companyPhone', 'REQUIRED'],
  ['bizScope', 'OPTIONAL'],
]

flow('b2b_item_QueryMerchantSettledConfigurationFlow', {}, () => ({
  settledConditionBOList: [
    ...asked.map(([nameField, condition]) => ({ name: 'FILL_IN_INFORMATION', condition, settingContentBO: { nameField } })),
    { name: 'AGREE_AGREEMENT', condition: 'REQUIRED', cmsMiscArticleBO: { id: 30008, title: '商家入驻协议' } },
  ],
}))

flow('b2b_item_QueryMerchantFrontDetailFlow', empty, (_, caller) => {
  const own = applications.own(caller).at(-1)
  if (!own) return null
  const { facts, ...state } = own
  const categories = caller.world.categories
  return {
    ...facts,
    ...state,
    categoryList: facts.categoryList.map(({ id: key }) => ({
      id: key,
      categoryName: categories.find(category => category.id === key)?.name,
    })),
    address: { districtList: facts.district && districtChain(facts.district.id).toReversed() },
  }
})

flow('b2b_item_CreateMerchantFlow', application, (facts, caller) => {
  if (applications.own(caller).length) refuse('您已提交过入驻申请')
  applications.add(caller, { merchantCode: `SJ${caller.world.newId()}`, auditStatus: 'WAITING', facts })
  return true
})

flow('b2b_item_UpdateMerchantFlow', { id, merchantCode: text, ...application }, ({ id: key, merchantCode, ...facts }, caller) => {
  const own = applications.find(caller, key)
  Object.assign(own, { auditStatus: 'WAITING', rejectReason: undefined, facts: { ...own.facts, ...facts } })
  return true
})

const categories = (world: World, name = '') =>
  world.categories
    .map(({ id: key, name: categoryName }) => ({ id: key, categoryName }))
    .filter(({ categoryName }) => categoryName.includes(name))

func('b2b_item_PageFirstLevelCategoryFunc', paged(), (query, { world }) => page(categories(world), query))
func('b2b_item_PageFirstLevelCategoryByNameFunc', paged({ categoryName: text }), (query, { world }) =>
  page(categories(world, query.categoryName), query),
)
