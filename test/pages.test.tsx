import { screen, waitFor } from '@testing-library/react-native'
import { authRoutes, businessRoutes, mainRoutes, type Route } from '@/app/routes'
import { NavigationService, type Params } from '@/core/navigation'
import { createMall } from '../backend/app'
import { flows } from '../backend/approvals'
import { auctions } from '../backend/auctions'
import { enquiries } from '../backend/enquiries'
import { cards } from '../backend/giftCards'
import { orders } from '../backend/orders/orderBook'
import { rebateAccounts } from '../backend/rebates'
import type { AccountKey } from '../backend/world/accounts'
import { goTo, openPage } from './openPage'

const mall = createMall()
const { items, accounts } = mall.world
const dealer = accounts.find(({ key }) => key === 'dealer')
const own = orders.of(mall.world, dealer)
const order = own[0]
const [enquiry] = enquiries.of(mall.world, dealer)
const [auction] = auctions(mall.world)
const lot = auction?.lines[0]
const unpaid = own.find(({ status }) => status === 'CREATED')

const account = rebateAccounts.of(mall.world, dealer)[0]
const rebateAccount = { id: account?.id, rebateRuleBOId: account?.ruleId }

/** What a page cannot do without. */
const params: Record<string, Params | undefined> = {
  Activity: { path: '/index' },
  Article: { articleId: 7001 },
  Content: { type: 'text', id: 7004 },
  ContentCenter: { id: 81, name: '装修课堂' },
  OrderDetail: { orderCode: order?.code },
  OrderConfirm: { orderId: order?.id },
  OrderConfirmed: { orderId: order?.code },
  Vouchers: { orderId: order?.code },
  VoucherUsage: { orderId: order?.code },
  ServiceDetail: { orderId: order?.code },
  GroupDetail: { orderId: order?.code },
  InvoiceStatus: { orderCode: order?.code },
  RePurchase: { code: order?.code },
  ApplyCoupon: { campaignId: 6001 },
  ShoppingCardRecord: { id: cards.of(mall.world, dealer)[0]?.id },
  OrderLogistics: { orderId: order?.id },
  Cashier: { tradeOrderCode: unpaid?.code, entityId: unpaid?.ownerId },
  Checkout: { tradeId: unpaid?.code, entityId: unpaid?.ownerId },
  PreDepositAccountDetail: { accountId: mall.world.funds[0]?.id },
  GiftOrderEdit: { tradeOrderId: order?.id, tradeOrderCode: order?.code },
  ContractOrder: { contractId: 1, type: 'DEALER_CONTRACT' },
  ContractDetail: { contractId: 1 },
  PromotionDetail: { id: 4001 },
  PromotionDetailLine: { id: 4001 },
  RebateDetail: { id: 4501 },
  RebateDetailLine: { id: 4501 },
  RebateDetailAccountPreview: { id: 4513 },
  RebateAccountDetail: rebateAccount,
  RebateUsage: rebateAccount,
  RebateUsageDetail: { id: account?.pastUses[0]?.id },
  ASDetail: { asid: own.flatMap(({ reverseOrders }) => reverseOrders)[0]?.id },
  ReturnDelivery: { roid: 1 },
  SelectASItem: { tradeOrderId: order?.id },
  AsApply: { tradeOrderId: order?.id },
  ItemDetail: { shopId: items[0]?.shopId, itemId: items[0]?.id },
  ShopSearch: { shopId: items[0]?.shopId },
  ShopHome: { shopId: items[0]?.shopId },
  ShopInfo: { shopId: items[0]?.shopId },
  ShopMap: { shopId: items[0]?.shopId },
  DistributionShop: { shopId: 9001 },
  PostersDetail: { id: 7801 },
  InquirySubmit: { inquiryDetailId: enquiry?.id },
  EnquiryDetail: { itemId: enquiry?.id },
  BiddingDetail: { itemId: auction?.id },
  QuotationEdit: { auctionType: auction?.type, activityId: auction?.id, skuBoId: lot?.id, skuBoSkuId: lot?.sku.id },
  ApprovalDetail: { id: flows(mall.world)[0]?.id },
  WebPage: { url: 'http://mall.test/help' },
}
/** The launch pages and WeChat's lead on by themselves and have tests of their own; one is for browsers, the gallery for developers. */
const others = ['WechatLogin', 'AppDownload', 'Empty', 'Guide', 'Privacy', 'Upgrade', 'Advertisement', 'Gallery']
const built = (routes: Record<string, Route>) => Object.keys(routes).filter(key => routes[key]?.page && !others.includes(key))

test.each<[string, string[], AccountKey | undefined]>([
  ['a guest', [...built(mainRoutes), ...built(authRoutes), 'Activity', 'Search'], undefined],
  ['a dealer', [...built(mainRoutes), ...built(businessRoutes)], 'dealer'],
])(
  'every page opens on a phone for %s',
  async (_, pages, as) => {
    const errors = jest.spyOn(console, 'error').mockImplementation(() => {})
    await openPage('Home', { as, mall })
    const faults: string[] = []
    for (const page of pages) {
      errors.mockClear()
      await goTo(page, params[page], page in mainRoutes ? 'navigate' : 'replace')
      await waitFor(() => expect(contents().length).toBeGreaterThan(1), { timeout: 4000 }).catch(() =>
        faults.push(`${page} stays empty`),
      )
      if (screen.queryByText('页面出错了')) faults.push(`${page} failed`)
      const shown = NavigationService.getCurrentNav()?.name
      if (shown !== page) faults.push(`${page} led to ${shown}`)
      const told = errors.mock.calls.map(call => call.join(' ')).filter(text => !text.includes('not wrapped in act'))
      faults.push(...told.map(text => `${page}: ${text.slice(0, 600)}`))
    }
    expect(faults).toEqual([])
  },
  120_000,
)

test.each([
  ['UserCenter', 'cms2b_AnonymousQuerySortBOListFunc', '最新发行'],
  ['OrderConfirm', 'trade2b_ListPackageByOrderFlow', '暂无包裹信息~'],
  ['OrderLogistics', 'trade2b_ListPackageByOrderFlow', '抱歉，找不到物流信息~'],
])('%s bears a mall that writes an empty list as {}', async (page, operation, shown) => {
  const careless = createMall()
  careless.force(operation, { answer: {}, times: 9 })
  await openPage(page, { as: 'dealer', params: params[page], mall: careless })
  await screen.findByText(shown)
})

const contents = () => [...screen.queryAllByText(/\S/), ...screen.queryAllByPlaceholderText(/\S/)]
