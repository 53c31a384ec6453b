import { anyOf, flow, func, listOf, newestFirst, type Paged, type PageQuery, pagedQuery } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import type { FileProps } from '@/shared/files/File'
import type { PreOrderRedirectParams } from '@/shared/goods/preOrder'
import type { CONTRACT_SOURCE_DICT_TYPES, CONTRACT_STATES, CONTRACT_TYPES } from '@/vocabulary/contracts'
import type { DELIVERY_TYPES } from '@/vocabulary/deliveryTypes'
import type { CodeOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import type { ContractSku } from './quantities'

// Contracts between a buyer and the group about goods, prices and quantities.

/** The backend returns a party as a name or as a record. */
type Named<Key extends string> = string | { [Name in Key]?: string }
export const nameOf = <Key extends string>(party: Named<Key> | undefined, key: Key) =>
  typeof party === 'object' ? party[key] : party

type ContractState = CodeOf<typeof CONTRACT_STATES>
type ContractType = CodeOf<typeof CONTRACT_TYPES>
type DeliveryType = CodeOf<typeof DELIVERY_TYPES>

export type ContractRecord = {
  id: number
  contractCode?: string
  outCode?: string
  contractName?: string
  contractStatusDict?: ContractState
  contractTypeDict?: ContractType
  sourceDict?: CodeOf<typeof CONTRACT_SOURCE_DICT_TYPES>
  invoiceType?: string
  deliveryType?: DeliveryType
  startDate?: number
  endDate?: number
  contractDays?: number
  dealerPartyA?: Named<'companyName'>
  finalCustomerName?: string
  companyPartyB?: { companyName?: string }
  deliveryBusinessGroups?: BusinessGroup[]
  deliveryBusinessGroupsName?: string
  salesPerson?: Named<'employeeName'>
  salesDirectionStr?: string
  salesDirection?: Named<'districtName'>
  projectAddress?: string
  receiverName?: string
  receiverPhone?: string
  currency?: Named<'currencyName'>
  contractTaxAmt?: Money
  /** Only for strategy contracts: totals for full and for partial truckloads. */
  fullDirectTaxAmt?: Money
  partDirectTaxAmt?: Money
  contractAttachment?: { files?: Pick<FileProps, 'name' | 'url' | 'type'>[] }
  remark?: string
  contractSkuBOList?: ContractSkuLine[]
}

export type BusinessGroup = { id: number; bizGroupName?: string }

export type ContractSkuLine = {
  id: number
  shopSkuId?: number
  sku?: ContractSku & {
    id?: number
    outerName?: string
    outerCode?: string
    image?: string
    specification?: string
    taxRate?: number
    /** Paid in advance. */
    isAdvance?: boolean
  }
  /** Price per pricing unit. */
  skuPrc?: Money
  skuAmt?: Money
  /** The agreed and the remaining quantity, in pricing units. */
  limitQty?: number
  restQty?: number
}

/** Contracts with the whole group. The others are with one of its companies. */
const strategyTypes: ContractType[] = ['STRATEGY_CONTRACT', 'STRATEGY_CONTRACT_SPECIAL']
const directTypes: ContractType[] = [
  'DEALER_CONTRACT',
  'HOME_DECOR_CONTRACT',
  'BIG_CONSUMER_CONTRACT',
  'DEALER_REPLACE_BC_CONTRACT',
]
export const isStrategy = (type = '') => strategyTypes.some(known => known === type)

/** Strategy contracts have a total for each delivery method. */
export const totalOf = ({ contractTypeDict, deliveryType, ...contract }: ContractRecord) => {
  if (!isStrategy(contractTypeDict)) return contract.contractTaxAmt
  return deliveryType === 'PS_BIG_CAR' ? contract.fullDirectTaxAmt : contract.partDirectTaxAmt
}

export type ContractConditions = { kind: 'direct' | 'tripartite'; contractStatusDict?: ContractState; contractCode?: string }

export const getContracts = ({ kind, ...query }: ContractConditions & PageQuery) =>
  flow<Paged<ContractRecord>>(
    'contract2b_PagingPCContractListFlow',
    pagedQuery({ ...query, contractTypeDict: anyOf(...(kind === 'tripartite' ? strategyTypes : directTypes)) }, newestFirst),
  )

export const getContractDetail = (id: Id) => flow<ContractRecord>('contract2b_ContractDetailFlow', { id })

// Contract orders

/** Companies of the group that deliver the contract. */
export const queryContractBusinessGroup = async (id: Id) =>
  listOf(await func<BusinessGroup[]>('contract2b_QueryContractBusinessGroupByIdFunc', { id }))

export type ContractTradeInfo = {
  address?: MallAddress
  deliveryType?: DeliveryType
  shopId?: number
  contractSkuList?: ContractSkuLine[]
}

export const queryContract = ({ contractId, deliveryOrgId }: { contractId: Id; deliveryOrgId?: number }) =>
  func<ContractTradeInfo>('domain_trade2b_QueryContractForTradeFunc', { contractId: String(contractId), deliveryOrgId })

/** Rejects with a reason if the backend would not accept the order. */
export const validateTradeOrderFn = (order: PreOrderRedirectParams) =>
  func('domain_trade2b_ValidateTradeOrderFunc', { ...order, receiveAddressId: order.receiveAddress?.id })
