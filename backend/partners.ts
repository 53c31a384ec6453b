import { id, list, looseRecord, paged, text } from './arguments'
import { companyTitle } from './invoices'
import { controller, flow, func, get, makeDefault, page, personalRecords, records } from './mall'
import { districtChain } from './world/districts'
import { font, picture } from './world/pictures'

// Profiles of companies and foremen.

get('/pictures/license.svg', looseRecord({}), () =>
  picture(
    480,
    340,
    `<rect width="480" height="340" fill="#FFFDF4"/><rect x="14" y="14" width="452" height="312" fill="none" stroke="#B08D3C" stroke-width="6"/>
    <text x="240" y="96" font-size="40" text-anchor="middle" fill="#5B3A29" ${font}>营业执照</text>`,
  ),
)

func('partner2b_QueryPartnerDetailFunc', {}, (_, { user, world }) => {
  const { entity, role } = user
  // The company's contact, regardless of which account asks.
  const { mobile, nickname } = world.accounts.find(account => account.entity.entityId === entity.entityId) ?? user
  const districtList = districtChain(110105).toReversed()
  const file = { name: '营业执照.png', url: '/pictures/license.svg', type: 'png' }
  const attachment = { files: [file] }
  const contact = { contactName: nickname, companyTelephone: '010-65881234', contactPhone: mobile, addressDetail: '建国路88号' }
  const isDealer = role === 'DEALER'
  const { invoiceTitle, taxpayersNum, enterpriseAddress, phone, bankName, bankAccount } = companyTitle(user)
  return {
    companyBoExtend: {
      companyName: entity.entityName,
      shortName: entity.entityName.slice(0, 6),
      socialCreditCode: taxpayersNum,
      companyCorporation: nickname,
      currency: { currencyName: '人民币' },
      invoiceType: 'SPECIAL_VAT_INVOICE',
      consumerType: isDealer ? undefined : ['DCR_COMPANY', 'CONSTRUCTOR'],
      districtList,
      companyAddress: '建国路88号5号楼1201室',
      isUnifiedCode: true,
      licenseCode: `1101050${entity.entityId}`,
      taxpayersType: 'GENERAL_TAXPAYER',
      defaultTax: 13,
      businessRegistrationNum: `110105${entity.entityId}`,
      companyFunding: 500,
      foundDate: world.openedAt - 3000 * 86400000,
      openDate: world.openedAt - 3000 * 86400000,
      companyAttachment: attachment,
      powerOfAttorney: isDealer ? attachment : undefined,
      cooperationAttach: isDealer ? undefined : attachment,
      companyInvoice: { invoiceTitle, taxpayersNum, enterpriseAddress, phone, bankName, bankAccount },
      companyBankAccount: { bankName, bankAccount },
      saleAddressList: isDealer ? [{ ...contact, saleDistrictList: districtChain(110105) }] : undefined,
      companyContactList: [contact],
      serviceDistrictEdit: districtList,
      annualSalesPrc: { value: 12000 },
      industryRank: 8,
    },
  }
})

// Real names

const certificates = personalRecords<{ name: string; certificateNumber: string; isDefault: boolean }>(
  '实名信息',
  ({ nickname }) =>
    ['11010519880618201X', '130102199001011234'].map((certificateNumber, index) => ({
      name: index ? '张伟' : nickname,
      certificateNumber,
      isDefault: !index,
    })),
)
type Certificate = ReturnType<typeof certificates.find>

const certificateRecord = ({ id: key, name, certificateNumber, isDefault }: Certificate) => ({
  id: key,
  name,
  certificateNumber,
  defaulted: isDefault ? 1 : 0,
})
const certificate = { name: text.min(1), certificateNumber: text.regex(/^(\d{15}|\d{17}[\dXx])$/) }

flow('cbe_trade_QueryUserCertificateListFlow', {}, (_, caller) => certificates.own(caller).map(certificateRecord))
flow('cbe_trade_QueryUserCertificateDetailByIdFlow', { id }, (asked, caller) =>
  certificateRecord(certificates.find(caller, asked.id)),
)
flow('cbe_trade_CreateUserCertificateFlow', certificate, (form, caller) => {
  certificates.add(caller, { ...form, isDefault: !certificates.own(caller).length })
  return true
})
flow('cbe_trade_EditUserCertificateFlow', { ...certificate, id }, ({ id: key, ...form }, caller) => {
  Object.assign(certificates.find(caller, key), form)
  return true
})
flow('cbe_trade_DeleteUserCertificateByIdFlow', { id }, (asked, caller) => certificates.remove(caller, asked.id))
flow('cbe_trade_UpdateDefaultUserCertificateByIdFlow', { id }, (asked, caller) =>
  makeDefault(certificates.own(caller), certificates.find(caller, asked.id)),
)

// Foremen

const area = looseRecord({
  id: id.optional(),
  district: looseRecord({ id: id.optional() }),
  detailAddress: text.optional(),
  contactName: text.optional(),
  contactPhone: text.optional(),
})
const relation = looseRecord({ id: id.optional(), source: looseRecord({ id }), serviceAreaList: list(area) })
type Relation = { source: { id: number }; serviceAreaList: { district: { id?: number } }[] }

const foremen = records(() => new Map<number, { personName: string; personPhone: string; relations: Relation[] }>())

const dealersOf = ({ accounts }: { accounts: { role: string; entity: { entityId: number; entityName: string } }[] }) =>
  new Map(accounts.filter(({ role }) => role === 'DEALER').map(({ entity }) => [entity.entityId, entity]))

controller('b2b_partner_FrontForemanController', 'detail', {}, (_, { world, user }) => {
  const own = foremen(world).get(user.id) ?? {
    personName: user.nickname,
    personPhone: user.mobile,
    relations: [...dealersOf(world).keys()].slice(0, 1).map(dealer => ({
      source: { id: dealer },
      serviceAreaList: [
        { district: { id: 110100 }, detailAddress: '朝阳区、通州区', contactName: user.nickname, contactPhone: user.mobile },
      ],
    })),
  }
  return {
    id: user.id,
    personName: own.personName,
    personPhone: own.personPhone,
    dealerForemanRelationList: own.relations.map(({ source, serviceAreaList }, index) => ({
      id: user.id * 100 + index,
      source: { id: source.id, entityStatus: 'ENABLED' },
      serviceAreaList: serviceAreaList.map(({ district, ...served }) => ({ ...served, district: districtRecord(district.id) })),
    })),
  }
})

function districtRecord(key?: number) {
  const chain = key ? districtChain(key) : []
  const names = chain.map(({ districtName }) => districtName)
  return key ? { id: key, districtName: names.at(-1), districtFullName: names.join('/') } : {}
}

const profile = looseRecord({
  id: id.optional(),
  personName: text.min(1),
  personPhone: text.regex(/^1\d{10}$/),
  dealerForemanRelationList: list(relation),
})

controller('b2b_partner_FrontForemanController', 'update', profile, (changed, { world, user }) => {
  const { personName, personPhone, dealerForemanRelationList: relations } = changed
  foremen(world).set(user.id, { personName, personPhone, relations })
  return true
})

controller('b2b_organization_EntityController', 'pageDealerEntity', paged(), (query, { world }) =>
  page(
    [...dealersOf(world).values()].map(({ entityId, entityName }) => ({
      id: entityId,
      entityName,
      entityCode: String(entityId),
      entityType: 'COMPANY',
    })),
    query,
  ),
)
