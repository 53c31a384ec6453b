import { flag, id, list, looseRecord, one, oneOf, paged, record, text } from './arguments'
import { type Caller, companyRecords, controller, flow, func, get, makeDefault, type Owned, page, refuse } from './mall'
import { type District, districtChain, districtsOf, initials, type Place } from './world/districts'
import type { Account, World } from './world/world'

type AddressFields = {
  isDefault: boolean
  personName: string
  personPhone: string
  detailAddress: string
  poiName?: string
  addressLongitude?: number
  addressLatitude?: number
  /** Only dealers' addresses are audited, since they must lie in a sales area. */
  auditStatus: 'AUTH_PASS' | 'AUTH_REJECT' | 'TO_AUTH' | 'AUTHING' | 'NO_AUTH'
  addressStatus: 'ENABLED' | 'DISABLED'
  districtList: District[]
}
export type Address = Owned<AddressFields>

export const addresses = companyRecords('收货地址', createAddresses)

/** A region in a request, starting with the province. */
export const districts = list(record({ id, districtCode: text, districtLevel: oneOf(1, 2, 3, 4), districtName: text }))

/** The default delivery address of a company. */
export const defaultAddress = (world: World, buyer?: Account) => addresses.of(world, buyer).find(({ isDefault }) => isDefault)

/**
 * The province for prices and stock: the delivery region that the buyer has selected last. Some requests name a new one
 * (`named`), the others use the stored one.
 */
export function provinceOf({ world, session, visitor }: Caller, named?: Place) {
  if (named?.id || named?.districtList?.length) session.place = named
  const address = addresses.of(world, visitor).find(({ id: known }) => known === session.place?.id)
  const { districtList } = address ?? session.place ?? {}
  return (districtList ?? defaultAddress(world, visitor)?.districtList)?.[0]?.id ?? 110000
}

const name = 'b2b_partner_MallAddressController'
const conditions = { addressStatus: text.optional(), id: one(id).optional() }

controller(name, 'paging', paged(conditions), (query, caller) => {
  const rows = addresses.own(caller).filter(({ addressStatus }) => !query.addressStatus || addressStatus === query.addressStatus)
  return page(
    rows.filter(address => !query.id || address.id === query.id),
    query,
  )
})

flow('customer_QueryShippingAddressListFlow', {}, (_, caller) => addresses.own(caller))

const form = {
  personName: text.min(1),
  personPhone: text.min(1),
  detailAddress: text.min(1),
  districtList: districts.min(1),
}

controller(name, 'validate', form, ({ districtList }) => ({ value: inSalesArea(districtList) }))

controller(name, 'create', { isDefault: flag, ...form }, (address, caller) => {
  const isDefault = !addresses.own(caller).length
  const auditStatus = audit(caller.user, address.districtList)
  return addresses.add(caller, { ...address, isDefault, auditStatus, addressStatus: 'ENABLED' }).id
})

controller(name, 'edit', { id, ...form }, (changes, caller) => {
  const address = addresses.find(caller, changes.id)
  const hasMoved = changes.districtList.at(-1)?.id !== address.districtList.at(-1)?.id
  Object.assign(address, changes, { auditStatus: audit(caller.user, changes.districtList) })
  // The coordinates belong to the old region.
  if (hasMoved) Object.assign(address, { poiName: undefined, addressLongitude: undefined, addressLatitude: undefined })
  return true
})

controller(name, 'delete', { id }, (address, caller) => {
  if (addresses.find(caller, address.id).isDefault) refuse('默认地址不能删除，请先更换默认地址')
  return addresses.remove(caller, address.id)
})

controller(name, 'setDefault', looseRecord({ id, isDefault: flag }), (address, caller) =>
  makeDefault(addresses.own(caller), addresses.find(caller, address.id)),
)

// Districts

const level = record({ value: oneOf(1, 2, 3, 4) })

func(
  'md2b_PagingDistrictBOBuiltInFunc',
  paged({ districtLevel: level, parentDistrict: record({ id: one(id) }).optional() }),
  query =>
    page(
      districtsOf(query.districtLevel.value, query.parentDistrict?.id).map(row => ({
        ...row,
        districtAlias: initials(row.districtName),
        level: row.districtLevel,
      })),
      query,
    ),
)

func('md2b_ListDistrictByParentFunc', { id: id.optional() }, parent => {
  const found = parent.id === undefined ? undefined : districtChain(parent.id).at(-1)?.districtLevel
  return found && found < 4 ? districtsOf(found === 1 ? 2 : found === 2 ? 3 : 4, parent.id) : []
})

get('/api/basic/district/page', { regionId: id }, ({ regionId }) => {
  const chain = districtChain(regionId)
  return chain.length ? chain : refuse('所选地区不存在，请重新选择')
})

/** Dealers only sell in Beijing, Tianjin and Hebei. */
const inSalesArea = (districts: District[]) => [110000, 120000, 130000].includes(Number(districts[0]?.id))

const audit = ({ role }: Account, districts: District[]) =>
  role !== 'DEALER' ? 'NO_AUTH' : inSalesArea(districts) ? 'AUTH_PASS' : 'AUTHING'

function createAddresses(owner: Account): AddressFields[] {
  const places: [number, string, string?][] = [
    [11010500100, '建国路88号5号楼1201室', '现代城'],
    [13010200100, '中山东路39号北国仓储2号库'],
    [31011500500, '世纪大道1000号B座8层'],
  ]
  return places.map(([districtId, detailAddress, poiName], index) => {
    const districtList = districtChain(districtId)
    return {
      isDefault: index === 0,
      personName: owner.nickname,
      personPhone: owner.mobile,
      detailAddress,
      ...(poiName && { poiName, addressLongitude: 116.4774, addressLatitude: 39.9087 }),
      auditStatus: audit(owner, districtList),
      addressStatus: 'ENABLED',
      districtList,
    }
  })
}
