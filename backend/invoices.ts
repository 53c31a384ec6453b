import { type Caller, controller, flow, func, type PageQuery, page, records, refuse } from './mall'
import type { Account, World } from './world/world'

export type InvoiceTitle = {
  id: number
  /** The company whose people share it. */
  entityId: number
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

const titles = records(createTitles)

export const titlesOf = (world: World, buyer: Account) =>
  titles(world).filter(({ entityId }) => entityId === buyer.entity.entityId)

/** What an order proposes. */
export const defaultTitle = (world: World, buyer: Account) => titlesOf(world, buyer).find(({ isDefault }) => isDefault)

export const titleRecord = ({ entityId, ...title }: InvoiceTitle) => ({ ...title, invoiceBO: title })

export const findTitle = ({ world, user }: Caller, id?: number) =>
  titlesOf(world, user).find(title => title.id === Number(id)) ?? refuse('发票抬头不存在')

const name = 'b2b_partner_MallBuyerInvoiceController'

controller(name, 'page', (query: PageQuery & { invoiceKindDict?: string }, { world, user }) =>
  page(
    titlesOf(world, user)
      .filter(({ invoiceKindDict }) => !query.invoiceKindDict || invoiceKindDict === query.invoiceKindDict)
      .map(titleRecord),
    query,
  ),
)

type Form = Partial<InvoiceTitle>

controller(name, 'create', (form: Form, caller) => {
  const { world, user } = caller
  const title: InvoiceTitle = {
    ...checked(form),
    id: world.newId(),
    entityId: user.entity.entityId,
    isDefault: !titlesOf(world, user).length,
  }
  titles(world).push(title)
  if (form.isDefault) makeDefault(caller, title)
  return true
})

controller(name, 'edit', (form: Form, caller) => {
  const title = findTitle(caller, form.id)
  Object.assign(title, checked({ ...title, ...form }))
  if (form.isDefault) makeDefault(caller, title)
  return true
})

controller(name, 'delete', ({ id }: { id: number }, caller) => {
  const title = findTitle(caller, id)
  if (title.isDefault) refuse('默认发票抬头不能删除')
  const all = titles(caller.world)
  all.splice(all.indexOf(title), 1)
  return true
})

controller(name, 'setIsDefault', ({ id }: { id: number }, caller) => {
  makeDefault(caller, findTitle(caller, id))
  return true
})

// A dealer has one record; its name and tax number are the company's and never change.

func('b2b_partner_QueryDealerInvoiceDataFunc', (_, { world, user }) => {
  const title = defaultTitle(world, user)
  return title ? titleRecord(title) : null
})

func('b2b_partner_EditDealerInvoiceFunc', ({ id, enterpriseAddress, phone, bankName, bankAccount }: Form, caller) => {
  Object.assign(findTitle(caller, id), { enterpriseAddress, phone, bankName, bankAccount })
  return true
})

flow('invoice2b_CreateInvoiceFlow', ({ enterpriseAddress, phone, bankName, bankAccount }: Form, { world, user }) => {
  if (defaultTitle(world, user)) refuse('开票信息已存在，请直接编辑')
  titles(world).push({ ...companyTitle(world, user), enterpriseAddress, phone, bankName, bankAccount })
  return true
})

function makeDefault({ world, user }: Caller, chosen: InvoiceTitle) {
  for (const title of titlesOf(world, user)) title.isDefault = title === chosen
}

function checked({ id, entityId, isDefault, ...form }: Form) {
  const { invoiceTitle, invoiceTitleTypeDict = 'PERSON', invoiceKindDict = 'ORDINARY_VAT_INVOICE', taxpayersNum } = form
  if (!invoiceTitle) return refuse('请填写发票抬头')
  if (invoiceTitleTypeDict === 'COMPANY' && !taxpayersNum) refuse('请填写纳税人识别号')
  return { ...form, invoiceTitle, invoiceTitleTypeDict, invoiceKindDict }
}

const companyTitle = (world: World, { entity, mobile }: Account): InvoiceTitle => ({
  id: world.newId(),
  entityId: entity.entityId,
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

function createTitles(world: World): InvoiceTitle[] {
  return world.accounts
    .filter(({ isSubAccount }) => !isSubAccount)
    .flatMap(account => {
      const company = companyTitle(world, account)
      if (account.role === 'DEALER') return [company]
      const person: InvoiceTitle = {
        id: world.newId(),
        entityId: account.entity.entityId,
        invoiceTitle: account.nickname,
        invoiceTitleTypeDict: 'PERSON',
        invoiceKindDict: 'ORDINARY_VAT_INVOICE',
        email: `${account.key}@mall.test`,
        phone: account.mobile,
        isDefault: account.role === 'CUSTOMER',
      }
      return account.role === 'CUSTOMER' ? [person] : [company, person]
    })
}
