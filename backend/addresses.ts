import { type Caller, controller, flow, func, get, type PageQuery, page, records, refuse } from './mall'
import { type District, districtChain, districtsOf, initials } from './world/districts'
import type { Account, World } from './world/world'

export type Address = {
  id: number
  /** The company whose people share it. */
  entityId: number
  isDefault: boolean
  personName: string
  personPhone: string
  detailAddress: string
  poiName?: string
  addressLongitude?: number
  addressLatitude?: number
  /** Only a dealer's addresses are audited: they must lie in its sales area. */
  auditStatus: 'AUTH_PASS' | 'AUTH_REJECT' | 'TO_AUTH' | 'AUTHING' | 'NO_AUTH'
  addressStatus: 'ENABLED' | 'DISABLED'
  districtList: District[]
}

export const addresses = records(createAddresses)

const ownAddresses = ({ world, user }: Caller) =>
  addresses(world)
    .filter(({ entityId }) => entityId === user.entity.entityId)
    .map(({ entityId, ...address }) => address)

/** One address of the caller's; refuses anybody else's. */
export const findAddress = ({ world, user }: Caller, id: number) =>
  addresses(world).find(address => address.id === Number(id) && address.entityId === user.entity.entityId) ??
  refuse('收货地址不存在')

type Filter = PageQuery & { addressStatus?: string; id?: { value: number } }

controller('b2b_partner_MallAddressController', 'paging', (query: Filter, caller) => {
  const rows = ownAddresses(caller).filter(
    ({ id, addressStatus }) =>
      (!query.addressStatus || addressStatus === query.addressStatus) && (!query.id || id === Number(query.id.value)),
  )
  return page(rows, query)
})

flow('customer_QueryShippingAddressListFlow', (_, caller) => ownAddresses(caller))

type AddressForm = Pick<Address, 'personName' | 'personPhone' | 'detailAddress' | 'districtList'>

controller('b2b_partner_MallAddressController', 'validate', ({ districtList }: AddressForm) => ({
  value: inSalesArea(districtList),
}))

controller('b2b_partner_MallAddressController', 'create', (form: AddressForm, caller) => {
  const { world, user } = caller
  const id = world.newId()
  addresses(world).push({
    ...fields(form),
    id,
    entityId: user.entity.entityId,
    isDefault: ownAddresses(caller).length === 0,
    auditStatus: audit(user, form.districtList),
    addressStatus: 'ENABLED',
  })
  return id
})

controller('b2b_partner_MallAddressController', 'edit', (form: AddressForm & { id: number }, caller) => {
  const auditStatus = audit(caller.user, form.districtList)
  Object.assign(findAddress(caller, form.id), fields(form), { auditStatus })
  return true
})

controller('b2b_partner_MallAddressController', 'delete', ({ id }: { id: number }, caller) => {
  const address = findAddress(caller, id)
  if (address.isDefault) refuse('默认地址不能删除')
  const all = addresses(caller.world)
  all.splice(all.indexOf(address), 1)
  return true
})

controller('b2b_partner_MallAddressController', 'setDefault', ({ id }: { id: number }, caller) => {
  const chosen = findAddress(caller, id)
  for (const address of addresses(caller.world)) {
    if (address.entityId === chosen.entityId) address.isDefault = address === chosen
  }
  return true
})

// Districts

type DistrictQuery = PageQuery & {
  districtLevel: { value: District['districtLevel'] }
  parentDistrict?: { id: { value: number } }
}

func('md2b_PagingDistrictBOBuiltInFunc', (query: DistrictQuery) => {
  const rows = districtsOf(query.districtLevel.value, query.parentDistrict?.id.value).map(district => ({
    ...district,
    districtAlias: initials(district.districtName),
    level: district.districtLevel,
  }))
  return page(rows, query)
})

func('md2b_ListDistrictByParentFunc', ({ id }: { id?: number }) => {
  const level = id === undefined ? undefined : districtChain(Number(id)).at(-1)?.districtLevel
  return level && level < 4 ? districtsOf(level === 1 ? 2 : level === 2 ? 3 : 4, Number(id)) : []
})

get('/api/basic/district/page', ({ regionId }: { regionId: string }) => {
  const chain = districtChain(Number(regionId))
  return chain.length ? chain : refuse('行政区划不存在')
})

function fields({ personName, personPhone, detailAddress, districtList }: AddressForm): AddressForm {
  if (!personName || !personPhone || !detailAddress || !districtList?.length) refuse('请填写完整的收货地址')
  return { personName, personPhone, detailAddress, districtList }
}

/** Dealers sell in Beijing, Tianjin and Hebei. */
const inSalesArea = (districts: District[]) => [110000, 120000, 130000].includes(Number(districts[0]?.id))

const audit = ({ role }: Account, districts: District[]) =>
  role !== 'DEALER' ? 'NO_AUTH' : inSalesArea(districts) ? 'AUTH_PASS' : 'AUTHING'

function createAddresses(world: World): Address[] {
  const places: [number, string, string?][] = [
    [11010500100, '建国路88号5号楼1201室', '现代城'],
    [13010200100, '中山东路39号北国仓储2号库'],
    [31011500500, '世纪大道1000号B座8层'],
  ]
  const owners = world.accounts.filter(({ isSubAccount }) => !isSubAccount)
  return owners.flatMap(owner =>
    places.map(([districtId, detailAddress, poiName], index) => {
      const districtList = districtChain(districtId)
      return {
        id: world.newId(),
        entityId: owner.entity.entityId,
        isDefault: index === 0,
        personName: owner.nickname,
        personPhone: owner.mobile,
        detailAddress,
        ...(poiName && { poiName, addressLongitude: 116.4774, addressLatitude: 39.9087 }),
        auditStatus: audit(owner, districtList),
        addressStatus: 'ENABLED',
        districtList,
      }
    }),
  )
}
