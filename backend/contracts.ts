import { addresses } from './addresses'
import { anyOf, flag, id, list, looseRecord, number, oneOf, paged, record, text } from './arguments'
import { unitsOf } from './goodsRecords'
import { type Caller, companyRecords, flow, func, type Owned, page, refuse } from './mall'
import { orders } from './orders/orderBook'
import { isOver } from './orders/orderRecord'
import type { Account } from './world/accounts'
import { type Item, priceOf, type Sku, type Unit } from './world/goods'
import { amount, inCents, sum } from './world/money'
import type { World } from './world/world'

// Sales contracts and their remaining quantities.

type Line = {
  id: number
  item: Item
  sku: Sku
  /** Agreed quantity in sale units. */
  quantity: number
  /** Price of one sale unit. */
  cents: number
  /** The unit of the contract, and how many of it make one sale unit. */
  unit: Unit
  factor: number
  isAdvance: boolean
}

type Contract = {
  code: string
  name: string
  type: string
  status: string
  startAt: number
  endAt: number
  deliveryType: 'DELIVERY' | 'SELF_DELIVERY'
  shopId: number
  lines: Line[]
  updatedAt: number
}

const day = 86400000
const squareMetre: Unit = { id: 98, unitName: '平方米', unitStatus: 'ENABLED', unitRemoval: 2 }

const states = ['EXECUTING', 'UN_EXECUTED', 'EXECUTING', 'DRAFT', 'AUDITING', 'EXECUTED', 'INTERRUPT', 'EXPIRED']
const direct = ['DEALER_CONTRACT', 'HOME_DECOR_CONTRACT', 'BIG_CONSUMER_CONTRACT', 'DEALER_REPLACE_BC_CONTRACT']
const strategy = ['STRATEGY_CONTRACT', 'STRATEGY_CONTRACT_SPECIAL']
const typesOf: Partial<Record<Account['role'], string[]>> = {
  DEALER: direct,
  BIG_CONSUMER: strategy,
  BIG_CONSUMER_X: [...direct, ...strategy],
}

export const contracts = companyRecords<Contract>('合同', ({ role, entity }, world) =>
  (typesOf[role] ?? []).flatMap((type, kind) =>
    states.slice(0, kind ? 3 : states.length).map((status, index) => {
      const shop = world.shops[(kind + index) % world.shops.length]
      // Includes goods that can be oversold.
      const goods = world.items
        .filter(({ shopId, skus }) => shopId === shop?.id && skus[0]?.enabled)
        .filter(({ isOverSold }, place) => isOverSold || (place >= index && place < index + 4))
      const startAt = world.openedAt - (status === 'EXPIRED' ? 500 : 60 + index) * day
      return {
        code: `HT2026${kind + 1}${String(index + 1).padStart(3, '0')}${entity.entityId}`,
        name: `${entity.entityName}${index % 2 ? '年度框架' : '重点工程'}采购合同`,
        type,
        status,
        startAt,
        endAt: startAt + 365 * day,
        deliveryType: index % 3 === 1 ? 'SELF_DELIVERY' : 'DELIVERY',
        shopId: shop?.id ?? 0,
        lines: goods.flatMap((item, place) => {
          const sku = item.skus[0]
          // The contract measures the first goods by area.
          const isArea = !place && ['张', '片'].includes(item.saleUnit.unitName)
          return sku
            ? [
                {
                  id: world.newId(),
                  item,
                  sku,
                  quantity: Math.max(item.minSaleQty, 1) * (item.isOverSold ? 1000 : 40),
                  cents: isArea
                    ? 144 * Math.round(inCents(priceOf(sku, role)) / 160)
                    : Math.round(inCents(priceOf(sku, role)) * 0.9),
                  unit: isArea ? squareMetre : item.saleUnit,
                  factor: isArea ? 1.44 : 1,
                  isAdvance: place === 3,
                },
              ]
            : []
        }),
        updatedAt: startAt + day,
      }
    }),
  ),
)

/** Adds a contract for negotiated goods, valid for a year. */
export function addContract(buyer: Account, world: World, goods: Pick<Line, 'item' | 'sku' | 'quantity' | 'cents'>) {
  const now = world.now()
  const { entityName } = buyer.entity
  const line = { ...goods, id: world.newId(), unit: goods.item.saleUnit, factor: 1, isAdvance: false }
  contracts.add(
    { world, user: buyer },
    {
      code: `HT${world.newId()}`,
      name: `${entityName}询价采购合同`,
      type: typesOf[buyer.role]?.[0] ?? 'DEALER_CONTRACT',
      status: 'UN_EXECUTED',
      startAt: now,
      endAt: now + 365 * day,
      deliveryType: 'DELIVERY',
      shopId: goods.item.shopId,
      lines: [line],
      updatedAt: now,
    },
  )
}

/** Remaining quantity of a line, in sale units. */
const leftOf = (world: World, contract: Owned<Contract>, line: Line) =>
  line.quantity -
  sum(
    orders.all(world).filter(order => order.salesContractId === contract.id && !isOver(order)),
    order =>
      sum(
        order.lines.filter(({ sku }) => sku === line.sku),
        ordered => ordered.quantity - ordered.cancelled,
      ),
  )

const inForce = ['EXECUTING', 'UN_EXECUTED']

/** The first order starts a contract. It is completed when nothing remains. */
function statusOf(world: World, contract: Owned<Contract>) {
  const agreed = sum(contract.lines, ({ quantity }) => quantity)
  const left = sum(contract.lines, line => leftOf(world, contract, line))
  if (!inForce.includes(contract.status) || left === agreed) return contract.status
  return left ? 'EXECUTING' : 'EXECUTED'
}

/** The contract terms for an ordered line. The contract may use another unit than the sale unit. */
export function termsOf(caller: Caller, contractId: number, { outLineId, skuQty }: { outLineId: number; skuQty: number }) {
  const contract = contracts.find(caller, contractId)
  if (!inForce.includes(statusOf(caller.world, contract))) refuse('合同当前状态不能下单')
  const line = contract.lines.find(known => known.id === outLineId) ?? refuse('合同产品不存在')
  const { factor, cents, unit, item } = line
  const quantity = Math.round((skuQty / factor) * 1e6) / 1e6
  const left = leftOf(caller.world, contract, line)
  if (quantity > left) refuse(`${item.name}合同剩余可下单数量为${left}${item.saleUnit.unitName}`)
  return { factor, cents, unit, quantity }
}

export function contractReference(world: World, key: number) {
  const contract = contracts.all(world).find(known => known.id === key)
  return contract && { id: contract.id, contractCode: contract.code, contractStatusDict: statusOf(world, contract) }
}

const groups = [
  { id: 3201, bizGroupName: '华北区域公司' },
  { id: 3202, bizGroupName: '华东区域公司' },
]

const conditions = {
  contractStatusDict: text.optional(),
  contractTypeDict: anyOf(text).optional(),
  contractCode: text.optional(),
  deliveryBusinessGroups: record({}).optional(),
}

flow('contract2b_PagingPCContractListFlow', paged(conditions), (query, caller) => {
  const { contractStatusDict: status, contractTypeDict: types, contractCode = '' } = query
  const rows = contracts
    .own(caller)
    .filter(
      contract =>
        (!status || statusOf(caller.world, contract) === status) &&
        (!types || types.includes(contract.type)) &&
        contract.code.includes(contractCode.trim()),
    )
    .toSorted((a, b) => b.updatedAt - a.updatedAt || b.id - a.id)
  const { data, total } = page(rows, query)
  return { data: data.map(contract => contractRecord(contract, caller)), total }
})

flow('contract2b_ContractDetailFlow', { id }, (asked, caller) => {
  const contract = contracts.find(caller, asked.id)
  return {
    ...contractRecord(contract, caller),
    contractSkuBOList: contract.lines.map(line => lineRecord(line, contract, caller.world)),
  }
})

const toContractUnit = (line: Line, quantity: number) => Math.round(quantity * line.factor * 1e6) / 1e6

function contractRecord(contract: Owned<Contract>, { user, world }: Caller) {
  const total = amount(sum(contract.lines, ({ cents, quantity }) => cents * quantity))
  const isStrategy = strategy.includes(contract.type)
  const shop = world.shops.find(({ id: key }) => key === contract.shopId)
  return {
    id: contract.id,
    contractCode: contract.code,
    outCode: `ERP${contract.id}`,
    contractName: contract.name,
    contractStatusDict: statusOf(world, contract),
    contractTypeDict: contract.type,
    sourceDict: 'BUSINESSMAN',
    invoiceType: 'SPECIAL_VAT_INVOICE',
    deliveryType: isStrategy ? 'PS_BIG_CAR' : contract.deliveryType,
    startDate: contract.startAt,
    endDate: contract.endAt,
    contractDays: 365,
    dealerPartyA: { companyName: user.entity.entityName },
    finalCustomerName: contract.type === 'DEALER_REPLACE_BC_CONTRACT' ? '远诚地产集团' : undefined,
    companyPartyB: isStrategy ? { companyName: shop?.shopName } : undefined,
    deliveryBusinessGroups: isStrategy ? undefined : groups,
    salesPerson: { employeeName: '刘洋' },
    salesDirectionStr: '北京市朝阳区',
    salesDirection: { districtName: '北京市朝阳区' },
    projectAddress: '建国路88号现代城工地',
    receiverName: user.nickname,
    receiverPhone: user.mobile,
    currency: { currencyName: '人民币' },
    contractTaxAmt: isStrategy ? undefined : total,
    fullDirectTaxAmt: isStrategy ? total : undefined,
    partDirectTaxAmt: isStrategy ? total : undefined,
    contractAttachment: { files: [{ name: `${contract.code}.svg`, url: '/pictures/license.svg', type: 'svg' }] },
    remark: '按工程进度分批供货',
  }
}

function lineRecord(line: Line, contract: Owned<Contract>, world: World) {
  const { item, sku, unit, factor, cents, quantity } = line
  const conversion = { currentUnit: unit, destUnit: item.saleUnit, numerator: 25, denominator: 36 }
  return {
    id: line.id,
    shopSkuId: sku.shopSkuId,
    sku: {
      id: sku.skuId,
      outerName: item.name,
      outerCode: `WL${sku.skuId}`,
      image: item.mainImage,
      specification: sku.attributes.map(({ attrVal }) => attrVal).join(' / '),
      taxRate: 13,
      minSaleQty: item.minSaleQty,
      minSaleStepQty: item.minSaleStepQty,
      ctSale2SalePrcUnitFactor: factor,
      saleUnit: item.saleUnit,
      salePrcUnit: unit,
      skuUnitConvertList: factor === 1 ? unitsOf(item).unitConvertList : [conversion],
      isAdvance: line.isAdvance,
    },
    skuPrc: amount(Math.round(cents / factor)),
    skuAmt: amount(cents * quantity),
    limitQty: toContractUnit(line, quantity),
    restQty: toContractUnit(line, leftOf(world, contract, line)),
  }
}

func('contract2b_QueryContractBusinessGroupByIdFunc', { id }, (asked, caller) => contracts.find(caller, asked.id) && groups)

func('domain_trade2b_QueryContractForTradeFunc', { contractId: text, deliveryOrgId: number.optional() }, (asked, caller) => {
  const contract = contracts.find(caller, asked.contractId)
  const own = addresses.own(caller)
  return {
    address: own.find(({ isDefault }) => isDefault) ?? own[0],
    deliveryType: contract.deliveryType,
    shopId: contract.shopId,
    contractSkuList: contract.lines.map(line => lineRecord(line, contract, caller.world)),
  }
})

const order = looseRecord({
  tradeContractId: id,
  shopId: id,
  orderCreatedFrom: oneOf('CONTRACT'),
  receiveAddressId: id,
  isAdvance: flag,
  tradeOrderLineList: list(looseRecord({ outLineId: id, skuQty: number.positive(), deliverStorehouseId: id })).min(1),
})

func('domain_trade2b_ValidateTradeOrderFunc', order, (asked, caller) => {
  for (const line of asked.tradeOrderLineList) termsOf(caller, asked.tradeContractId, line)
  return true
})
