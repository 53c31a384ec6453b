import { flag, id, looseRecord, oneOf, paged, text } from './arguments'
import { companyRecords, controller, flow, func, makeDefault, type Owned, page, refuse } from './mall'
import type { Account, World } from './world/world'

type TitleFields = {
  invoiceTitle: string
  invoiceTitleTypeDict: 'PERSON' | 'COMPANY'
  invoiceKindDict: 'SPECIAL_VAT_INVOICE' | 'ORDINARY_VAT_INVOICE'
  taxpayersNum?: string
  bankName?: string
  bankAccount?: string
  accountName?: string
  email?: string
  enterpriseAddress?: string
  phone?: string
  remark?: string
  isDefault: boolean
}
export type InvoiceTitle = Owned<TitleFields>

export const titles = companyRecords('发票抬头', createTitles)

/** The title that order confirmation proposes. */
export const defaultTitle = (world: World, buyer: Account) => titles.of(world, buyer).find(({ isDefault }) => isDefault)

export const titleRecord = (title: InvoiceTitle) => ({ ...title, invoiceBO: title })

const name = 'b2b_partner_MallBuyerInvoiceController'

// The id is that of a shop. All shops here accept all titles.
controller(name, 'page', paged({ id: id.optional(), invoiceKindDict: text.optional() }), (query, caller) => {
  const rows = titles.own(caller).filter(({ invoiceKindDict }) => (query.invoiceKindDict ?? invoiceKindDict) === invoiceKindDict)
  return page(rows.map(titleRecord), query)
})

const account = { bankName: text.optional(), bankAccount: text.optional() }
const contact = { enterpriseAddress: text.optional(), phone: text.optional() }
const form = {
  invoiceTitle: text.min(1),
  invoiceTitleTypeDict: oneOf('PERSON', 'COMPANY'),
  invoiceKindDict: oneOf('SPECIAL_VAT_INVOICE', 'ORDINARY_VAT_INVOICE'),
  taxpayersNum: text.optional(),
  ...account,
  ...contact,
  accountName: text.optional(),
  email: text.optional(),
  remark: text.optional(),
  isDefault: flag.optional(),
}

controller(name, 'create', form, ({ isDefault = false, ...fields }, caller) => {
  checkTaxNumber(fields)
  const title = titles.add(caller, { ...fields, isDefault: !titles.own(caller).length })
  return isDefault ? makeDefault(titles.own(caller), title) : true
})

controller(name, 'edit', looseRecord({ id, ...form }), ({ id: key, isDefault = false, ...fields }, caller) => {
  checkTaxNumber(fields)
  const title = Object.assign(titles.find(caller, key), fields)
  return isDefault ? makeDefault(titles.own(caller), title) : true
})

controller(name, 'delete', { id }, (title, caller) => {
  if (titles.find(caller, title.id).isDefault) refuse('默认发票抬头不能删除，请先更换默认抬头')
  return titles.remove(caller, title.id)
})

controller(name, 'setIsDefault', { id }, (title, caller) => makeDefault(titles.own(caller), titles.find(caller, title.id)))

function checkTaxNumber({ invoiceTitleTypeDict, taxpayersNum }: Pick<TitleFields, 'invoiceTitleTypeDict' | 'taxpayersNum'>) {
  if (invoiceTitleTypeDict === 'COMPANY' && !taxpayersNum) refuse('请填写纳税人识别号')
}

// A dealer has a single record, whose name and tax number cannot be changed.

func('b2b_partner_QueryDealerInvoiceDataFunc', {}, (_, { world, user }) => {
  const title = defaultTitle(world, user)
  return title ? titleRecord(title) : null
})

func('b2b_partner_EditDealerInvoiceFunc', looseRecord({ id, ...form }), ({ id: key, isDefault, ...fields }, caller) => {
  const title = titles.find(caller, key)
  const isOthers = fields.invoiceTitle !== title.invoiceTitle || fields.taxpayersNum !== title.taxpayersNum
  if (isOthers) refuse('抬头名称和公司税号不能修改，请新建发票抬头')
  Object.assign(title, fields)
  return true
})

flow('invoice2b_CreateInvoiceFlow', { ...contact, ...account, isDefault: flag }, (fields, caller) => {
  if (defaultTitle(caller.world, caller.user)) refuse('开票信息已存在，请直接编辑')
  titles.add(caller, { ...companyTitle(caller.user), ...fields, isDefault: true })
  return true
})

export const companyTitle = ({ entity, mobile }: Account): TitleFields => ({
  invoiceTitle: entity.entityName,
  invoiceTitleTypeDict: 'COMPANY',
  invoiceKindDict: 'SPECIAL_VAT_INVOICE',
  taxpayersNum: `91110105MA00${entity.entityId}X2`,
  bankName: '中国建设银行北京建国门支行',
  bankAccount: `110010189000530${entity.entityId}`,
  accountName: entity.entityName,
  email: `finance${entity.entityId}@mall.test`,
  enterpriseAddress: '北京市朝阳区建国路88号',
  phone: mobile,
  isDefault: true,
})

function createTitles(owner: Account): TitleFields[] {
  const company = companyTitle(owner)
  if (owner.role === 'DEALER') return [company]
  const person: TitleFields = {
    invoiceTitle: owner.nickname,
    invoiceTitleTypeDict: 'PERSON',
    invoiceKindDict: 'ORDINARY_VAT_INVOICE',
    email: `${owner.key}@mall.test`,
    phone: owner.mobile,
    isDefault: owner.role === 'CUSTOMER',
  }
  return owner.role === 'CUSTOMER' ? [person] : [company, person]
}
