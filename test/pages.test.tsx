import { screen, waitFor } from '@testing-library/react-native'
import { authRoutes, businessRoutes, mainRoutes } from '@/app/routes'
import { NavigationService, type Params } from '@/core/navigation'
import type { PageName, Pages } from '@/core/pages'
import { Notice } from '@/shared/page/Notice'
import { createMall } from '../backend/app'
import { flows } from '../backend/approvals'
import { auctions } from '../backend/auctions'
import { contracts } from '../backend/contracts'
import { customRequests as customItems } from '../backend/customItems'
import { pickUps } from '../backend/deliveries'
import { enquiries } from '../backend/enquiries'
import { bills } from '../backend/finance'
import { cards } from '../backend/giftCards'
import { orders } from '../backend/orders/orderBook'
import { rebateAccounts } from '../backend/rebates'
import type { AccountKey } from '../backend/world/accounts'
import { goTo, openPage } from './openPage'

const mall = createMall()
const { items, accounts, funds } = mall.world
const dealer = accounts.find(({ key }) => key === 'dealer')
const own = orders.of(mall.world, dealer)
const order = own[0]
const received = own.find(({ status }) => status === 'ORDER_SIGNED')
const sent = own.find(({ shipments }) => shipments.length)
const unpaid = own.find(({ status }) => status === 'CREATED')
const service = orders.all(mall.world).find(({ vouchers }) => vouchers)
const inGroup = orders.all(mall.world).find(({ groupId }) => groupId)
const [enquiry] = enquiries.of(mall.world, dealer)
const [auction] = auctions(mall.world)
const lot = auction?.lines[0]
const wishes = customItems.of(mall.world, dealer)
const contract = contracts.of(mall.world, dealer)[0]
const account = rebateAccounts.of(mall.world, dealer)[0]
const rebateAccount = { id: account?.id, rebateRuleBOId: account?.ruleId }
const [item] = items

/** The parameters that pages require. */
const needed = {
  Activity: { path: '/index' },
  Article: { articleId: 7001 },
  Content: { type: 'text', id: 7004 },
  ContentCenter: { id: 81, name: '装修课堂' },
  RightsDetailPage: { levelId: 305 },
  CreateComment: { orderLineIds: received?.lines.map(({ id }) => id).join() },
  OrderDetail: { orderCode: order?.code },
  OrderConfirm: { orderId: sent?.id },
  OrderConfirmed: { orderId: order?.code },
  Vouchers: { orderId: service?.code },
  VoucherUsage: { orderId: service?.code },
  ServiceDetail: { orderId: service?.code },
  GroupDetail: { orderId: inGroup?.code },
  InvoiceStatus: { orderCode: order?.code },
  RePurchase: { code: order?.code },
  ApplyCoupon: { campaignId: 6001 },
  ShoppingCardRecord: { id: cards.of(mall.world, dealer)[0]?.id },
  OrderLogistics: { orderId: sent?.id },
  Cashier: { tradeOrderCode: unpaid?.code, entityId: unpaid?.ownerId },
  Checkout: { tradeId: unpaid?.code, entityId: unpaid?.ownerId },
  PreDepositAccountDetail: { accountId: funds[0]?.id },
  ViewFlow: { isAssetsAccount: true, assetsAccountId: funds[0]?.id },
  FinancialDetail: { id: bills.of(mall.world, dealer)[0]?.id },
  GiftOrderEdit: { tradeOrderId: order?.id, tradeOrderCode: order?.code },
  ContractOrder: { contractId: contract?.id, type: contract?.type },
  ContractDetail: { contractId: contract?.id },
  CustomApplyCreate: { shopId: item?.shopId, shopItemId: item?.id },
  CustomApplyDetail: { applyId: wishes[0]?.id },
  CustomApplyOrder: { applyId: wishes.find(({ status }) => status === 'TO_TRADE')?.id },
  DeliveryOrderDetail: { deliveryOrderId: pickUps.of(mall.world, dealer)[0]?.id },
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
  ItemDetail: { shopId: item?.shopId, itemId: item?.id },
  ShopSearch: { shopId: item?.shopId },
  ShopHome: { shopId: item?.shopId },
  ShopInfo: { shopId: item?.shopId },
  ShopMap: { shopId: item?.shopId },
  DistributionShop: { shopId: 9001 },
  PostersDetail: { id: 7801 },
  InquirySubmit: { inquiryDetailId: enquiry?.id },
  EnquiryDetail: { itemId: enquiry?.id },
  BiddingDetail: { itemId: auction?.id },
  QuotationEdit: { auctionType: auction?.type, activityId: auction?.id, skuBoId: lot?.id, skuBoSkuId: lot?.sku.id },
  ApprovalDetail: { id: flows(mall.world)[0]?.id },
  WebPage: { uri: 'http://mall.test/help' },
} satisfies { [Name in PageName]?: Partial<Pages[Name]> }
const params: Record<string, Params | undefined> = needed

/** These pages show a notice, because they need data in memory, a selection, a keyword, a camera, a map or an application. */
const waiting = [
  ...['PreOrder', 'SelectCard', 'ChooseGift', 'Checkout', 'ContractOrder', 'DeliveryProductSelect', 'DistributionOrderSearch'],
  ...['ScanPage', 'PoiMapPicker', 'ShopMap', 'MerchantAudit', 'DoingTip'],
]
/** Launch and WeChat pages redirect and have their own tests. AppDownload is for browsers, Gallery for developers. */
const others = ['WechatLogin', 'AppDownload', 'Empty', 'Guide', 'Privacy', 'Upgrade', 'Advertisement', 'Gallery']
const forCustomers = ['Vouchers', 'VoucherUsage', 'ServiceDetail', 'GroupDetail']
const isForAffiliates = (page: string) => page.startsWith('Distribution')

const pagesIn = (routes: object) => Object.keys(routes).filter(page => !others.includes(page))
const tabs = pagesIn(mainRoutes)
const pages = pagesIn(businessRoutes)

test.each<[string, string[], AccountKey | undefined]>([
  ['a guest', [...tabs, ...pagesIn(authRoutes), 'Activity', 'Search'], undefined],
  ['a customer', forCustomers, 'customer'],
  ['an affiliate', pages.filter(isForAffiliates), 'foreman'],
  ['a dealer', [...tabs, ...pages.filter(page => !forCustomers.includes(page) && !isForAffiliates(page))], 'dealer'],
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
      const notices = screen.UNSAFE_queryAllByType(Notice).map(({ props }) => props.text)
      if (notices.length && !waiting.includes(page)) faults.push(`${page} only says "${notices}"`)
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
])('%s accepts {} instead of an empty list', async (page, operation, shown) => {
  const careless = createMall()
  careless.force(operation, { answer: {}, times: 9 })
  await openPage(page, { as: 'dealer', params: params[page], mall: careless })
  await screen.findByText(shown)
})

test.each<[PageName, Params]>([
  ['CreateAddress', { poi: '{"address":1,"name":{}}' }],
  ['CreateAddress', { poi: '%E0%A4%A' }],
  ['CustomApplyCreate', { ...needed.CustomApplyCreate, salePrcUnitJson: '{"unitName":{}}' }],
  ['Convert', { unitConvertListJson: '[null,{"currentUnit":{"unitName":{}}}]', saleUnitJson: '{"unitName":{}}' }],
])('%s does not crash on invalid parameters', async (page, params) => {
  await openPage(page, { as: 'dealer', params, mall })
  await waitFor(() => expect(contents().length).toBeGreaterThan(3))
  expect(screen.queryByText('页面出错了')).toBeNull()
})

const contents = () => [...screen.queryAllByText(/\S/), ...screen.queryAllByPlaceholderText(/\S/)]
