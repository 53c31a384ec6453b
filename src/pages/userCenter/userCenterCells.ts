import { NavigationService } from '@/core/navigation'
import { getDeliveryOrderList } from '@/pages/deliveries/service'
import type { IconName } from '@/shared/pictures/Icon'
import { isBigConsumerOrX, isCustomer, isDistributor, isDtbOrBcsx, isForeman, type Role } from '@/vocabulary/roles'
import { getContractList, getTradeOrderCount, getUserCollection } from './service'

export type Cell = {
  icon: IconName
  label: string
  open: () => void
  /** Loads the number for the badge. */
  count?: () => Promise<{ total?: number } | undefined>
  /** Who sees the cell. Everyone by default. */
  when?: (role: Role, isSubAccount: boolean) => boolean
}

export const orderCells: readonly Cell[] = [
  {
    icon: 'wallet',
    label: '已创建',
    open: () => NavigationService.navigate('Orders', { tab: 'unpaid' }),
    count: () => getTradeOrderCount('CREATED'),
  },
  {
    icon: 'timer',
    label: '已提交',
    open: () => NavigationService.navigate('Orders', { tab: 'submitted' }),
    count: () => getTradeOrderCount('PENDING_ORDER', 'ORDER_CONFIRMED'),
  },
  {
    icon: 'box',
    label: '待收货',
    open: () => NavigationService.navigate('Orders', { tab: 'shipped' }),
    count: () => getTradeOrderCount('TO_BE_RECEIVED'),
  },
  {
    icon: 'reject',
    label: '驳回',
    open: () => NavigationService.navigate('Orders', { tab: 'rejected' }),
    count: () => getTradeOrderCount('ORDER_REJECTED'),
  },
  {
    icon: 'refund',
    label: '退款/售后',
    open: () => NavigationService.navigate('AfterSales'),
    count: () => getTradeOrderCount('CANCELING_TO_CONFIRM', 'TO_BE_REFUND'),
  },
]

const isCompany = (role: Role) => isDistributor(role) || isBigConsumerOrX(role)

export const moreCells: readonly Cell[] = [
  {
    icon: 'hetong',
    label: '合同管理',
    open: () => NavigationService.navigate('Contract'),
    count: getContractList,
    when: isCompany,
  },
  {
    icon: 'goodsInhand',
    label: '提货清单',
    open: () => NavigationService.navigate('DeliveryList'),
    count: () => getDeliveryOrderList({ pageSize: 1 }),
    when: isDtbOrBcsx,
  },
  { icon: 'database', label: '预存款管理', open: () => NavigationService.navigate('PreDepositManagement'), when: isDtbOrBcsx },
  { icon: 'creditcard', label: '授信管理', open: () => NavigationService.navigate('CreditManagement'), when: isDtbOrBcsx },
  { icon: 'database', label: '账务管理', open: () => NavigationService.navigate('FinancialManagement'), when: isDtbOrBcsx },
  {
    icon: 'database',
    label: '返利账户',
    open: () => NavigationService.navigate('RebateAccount'),
    when: (role, isSubAccount) => isDtbOrBcsx(role) && !isSubAccount,
  },
  { icon: 'car', label: '车辆管理', open: () => NavigationService.navigate('CarList'), when: isDtbOrBcsx },
  { icon: 'company', label: '企业信息', open: () => NavigationService.navigate('CompanyInfo'), when: isCompany },
  { icon: 'company', label: '个人信息', open: () => NavigationService.navigate('OvermanInfo'), when: isCustomer },
  { icon: 'company', label: '工长信息', open: () => NavigationService.navigate('OvermanInfo'), when: isForeman },
  {
    icon: 'jiaoyiqingdan',
    label: '定制申请单',
    open: () => NavigationService.navigate('CustomApplyList', { tab: '' }),
    when: isDistributor,
  },
  { icon: 'favorite', label: '我的收藏', open: () => NavigationService.navigate('MyCollection'), count: getUserCollection },
  { icon: 'coupon', label: '优惠券', open: () => NavigationService.navigate('MyCoupon') },
  { icon: 'gift-card', label: '礼品卡', open: () => NavigationService.navigate('ShoppingCard') },
]
