import { controllerCall, paged } from '@/core/operations'

export const bookQuery = (onlyEnabled: boolean) => paged({ pageSize: 100, ...(onlyEnabled && { addressStatus: 'ENABLED' }) })

/** The addresses that goods can be delivered to: asked for at each start. */
export const usableBook = controllerCall('b2b_partner_MallAddressController', 'paging', bookQuery(true), { preventToLogin: true })

/** The default address first. */
export const defaultFirst = <Address extends { isDefault?: boolean }>(addresses: Address[] = []) => [
  ...addresses.filter(({ isDefault }) => isDefault),
  ...addresses.filter(({ isDefault }) => !isDefault),
]

/** Only a dealer's addresses are audited: the others can be delivered to as they are. */
export const isUsable = ({ auditStatus = 'NO_AUTH' }: { auditStatus?: string }) => ['AUTH_PASS', 'NO_AUTH'].includes(auditStatus)

export const CHOSEN_ADDRESS_KEY = 'chosenAddress'
