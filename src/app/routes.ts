import type { EnvConfig } from '@/core/environment'
import type { PageName } from '@/core/pages'
import type { Call } from '@/core/request'
import { staticItem } from '@/pages/item/staticItem'
import { captchaCall } from '@/shared/forms/captchaCall'
import { keywordSearch } from '@/shared/search/keywordSearch'
import { designList, designOf } from '@/storefront/designCalls'
import type { PageSource } from './lazyPage'

/** A page of the app and its URL path. */
export type Route = {
  path: string
  page: PageSource
  /** The page's first requests. In browsers, they are sent before the page's code has loaded. */
  asks?: (params: Record<string, string>, env: EnvConfig) => Call[]
  /** Further requests that depend on the delivery address. */
  asksFor?: (addressId: number, query: Record<string, string>) => Call[]
  /** Guests are sent to the sign-in instead. */
  isForBuyers?: boolean
}
export type TabRoute = Route & { icon: TabIcon }
export type TabIcon = 'home' | 'category' | 'cart' | 'account'

type TabPage = 'Home' | 'Category' | 'TabCart' | 'UserCenter'
type AuthPage = 'Login' | 'BindAccount' | 'ForgetPassword' | 'WechatLogin'
/** Every page needs a route. Without one, navigating to the page would do nothing. */
type BusinessPage = Exclude<PageName, TabPage | AuthPage | 'Main' | 'Auth' | 'Gallery'>

/** The parameters in a path that leads to this route. Undefined if the path does not match. */
export function matchPath({ path }: Route, pathname: string) {
  // Nearly all of the two hundred routes have no parameters and can be compared directly.
  if (!path.includes(':')) return pathname.replace(/^\/+|\/+$/g, '') === path ? {} : undefined
  const parts = pathname.split('/').filter(Boolean)
  const pattern = path.split('/')
  if (parts.length !== pattern.length || !pattern.every((part, index) => part[0] === ':' || part === parts[index])) return
  return Object.fromEntries(pattern.flatMap((part, index) => (part[0] === ':' ? [[part.slice(1), parts[index] as string]] : [])))
}

export const mainRoutes: Record<TabPage, TabRoute> = {
  Home: {
    icon: 'home',
    path: 'index',
    page: () => import('@/pages/home/Home'),
    asks: (_, { b2bDesignHost: host }) => [designList(host), designOf({ host, path: '/index', release: 1 })],
  },
  Category: { icon: 'category', path: 'category', page: () => import('@/pages/category/Category') },
  TabCart: { icon: 'cart', path: 'buyer/tab-cart', page: () => import('@/pages/cart/TabCart') },
  UserCenter: { icon: 'account', path: 'buyer/index', page: () => import('@/pages/userCenter/UserCenter') },
}

/** The same tabs under a business type, such as "o2o". */
export const aliasMainRoutes = Object.fromEntries(
  Object.entries(mainRoutes).map(([key, route]): [string, TabRoute] => [
    `Alias${key}`,
    { ...route, path: `:businessType/${route.path}` },
  ]),
)

/** The sign-in pages. They are only in the stack while somebody may need them. */
export const authRoutes: Record<AuthPage, Route> = {
  Login: { path: 'login', page: () => import('@/pages/account/Login/Login'), asks: () => [captchaCall()] },
  BindAccount: { path: 'account/bind', page: () => import('@/pages/account/BindAccount') },
  ForgetPassword: { path: 'forget-password', page: () => import('@/pages/account/ForgetPassword') },
  WechatLogin: { path: 'wechat_mp', page: () => import('@/pages/account/WechatLogin') },
}

export const businessRoutes: Record<BusinessPage, Route> & { Gallery?: Route } = {
  MemberCenter: { path: 'member-center/home', page: () => import('@/pages/membership/MemberCenter') },
  MineRightsPage: { path: 'member-center/mine-rights', page: () => import('@/pages/membership/MineRightsPage') },
  PointsRecordPage: { path: 'member-center/points-record', page: () => import('@/pages/membership/PointsRecordPage') },
  RightsDetailPage: { path: 'member-center/rights-detail', page: () => import('@/pages/membership/RightsDetailPage') },
  PointsRunningAccountPage: {
    path: 'member-center/points-running-account',
    page: () => import('@/pages/membership/PointsRunningAccountPage'),
  },
  PayingMemberCenterPage: {
    path: 'member-center/paying-member-center',
    page: () => import('@/pages/membership/PayingMemberCenter'),
  },
  AddressManage: { path: 'address/manage', page: () => import('@/pages/account/AddressManage') },
  SelectAddress: { path: 'address/select', page: () => import('@/pages/account/SelectAddress') },
  CreateAddress: { path: 'address/create', page: () => import('@/pages/account/CreateAddress') },
  InquirySubmit: { path: 'inquiry/submit', page: () => import('@/pages/enquiries/InquirySubmit') },
  CommentList: { path: 'buyer/comments', page: () => import('@/pages/reviews/CommentCenter') },
  CreateComment: { path: 'buyer/comments/create', page: () => import('@/pages/reviews/CreateComment') },
  UserSetting: { path: 'account/setting', page: () => import('@/pages/account/UserSetting') },
  UpdateName: { path: 'account/update-name', page: () => import('@/pages/account/UpdateName') },
  UpdatePhone: { path: 'account/update-phone', page: () => import('@/pages/account/UpdatePhone') },
  DestroyAccount: { path: 'account/destroy', page: () => import('@/pages/account/DestroyAccount') },
  UpdatePassword: { path: 'account/update-password', page: () => import('@/pages/account/UpdatePassword') },
  MyCoupon: { path: 'buyer/coupons', page: () => import('@/pages/coupons/MyCoupon') },
  CouponExchange: { path: 'coupons/exchange', page: () => import('@/pages/coupons/ExchangeCoupon') },
  Activity: { path: 'activity', page: () => import('@/pages/activity/Activity') },
  Article: { path: 'article/:articleId', page: () => import('@/pages/articles/Article') },
  ArticleCenter: { path: 'article-center', page: () => import('@/pages/articles/ArticleCenter') },
  SearchArticles: { path: 'article-center/search', page: () => import('@/pages/articles/ArticleCenter') },
  InvoiceList: { path: 'invoice/manage', page: () => import('@/pages/invoices/InvoiceList') },
  InvoiceCreate: { path: 'invoice/create', page: () => import('@/pages/invoices/InvoiceCreate') },
  InvoiceStatus: { path: 'invoice-status', page: () => import('@/pages/invoices/InvoiceStatus') },
  Search: {
    path: 'search',
    page: () => import('@/pages/search/Search'),
    asksFor: (addressId, { keyword, ...others }) =>
      keyword && !Object.keys(others).length ? [keywordSearch(keyword, addressId)] : [],
  },
  SearchPop: { path: 'search/pop', page: () => import('@/pages/search/SearchPop') },
  Orders: { path: 'buyer/orders', page: () => import('@/pages/orders/Orders') },
  SearchOrders: { path: 'buyer/orders/search', page: () => import('@/pages/orders/SearchOrders') },
  OrderDetail: { path: 'buyer/order/detail/:orderCode', page: () => import('@/pages/orders/OrderDetail/OrderDetail') },
  Vouchers: { path: 'buyer/order/vouchers/:orderId', page: () => import('@/pages/vouchers/Vouchers') },
  VoucherUsage: { path: 'buyer/order/voucher-usage/:orderId', page: () => import('@/pages/vouchers/VoucherUsage') },
  ServiceDetail: { path: 'buyer/order/service-detail/:orderId', page: () => import('@/pages/vouchers/ServiceDetail') },
  GroupDetail: { path: 'buyer/group/detail/:orderId', page: () => import('@/pages/groupBuying/GroupDetail') },
  OrderConfirm: { path: 'buyer/order-confirm', page: () => import('@/pages/orders/receipt/OrderConfirmation') },
  OrderConfirmed: { path: 'buyer/confirmed', page: () => import('@/pages/orders/receipt/OrderConfirmed') },
  OrderLogistics: { path: 'buyer/logistics', page: () => import('@/pages/orders/OrderLogistics') },
  UserInfo: { path: 'buyer/profile', page: () => import('@/pages/profile/UserInfo') },
  BrowseRecord: { path: 'buyer/history', page: () => import('@/pages/history/BrowseRecord') },
  MyCollection: { path: 'buyer/collection', page: () => import('@/pages/favourites/MyCollection') },
  AsApply: { path: 'buyer/as-apply', page: () => import('@/pages/afterSales/AsApply') },
  SelectASItem: { path: 'buyer/select-as-item', page: () => import('@/pages/afterSales/SelectASItem') },
  AfterSales: { path: 'buyer/after-sales', page: () => import('@/pages/afterSales/AfterSales') },
  ASDetail: { path: 'buyer/as/detail/:asid', page: () => import('@/pages/afterSales/AfterSalesDetail') },
  SearchAfterSales: { path: 'buyer/after-sales/search', page: () => import('@/pages/afterSales/SearchAfterSales') },
  ReturnDelivery: { path: 'buyer/return-delivery', page: () => import('@/pages/afterSales/ReturnDelivery') },
  Cart: { path: 'buyer/cart', page: () => import('@/pages/cart/Cart') },
  PreOrder: { path: 'buyer/preorder', page: () => import('@/pages/checkout/PreOrder/PreOrder') },
  SelectCard: { path: 'card/select', page: () => import('@/pages/giftCards/SelectCard') },
  MessageCenter: { path: 'message-center', page: () => import('@/pages/letters/MessageCenter') },
  MessageList: { path: 'message-list', page: () => import('@/pages/letters/MessageList') },
  ChangeMobile: { path: 'preorder/change-mobile', page: () => import('@/pages/checkout/ChangeMobile') },
  Cashier: { path: 'cashier', page: () => import('@/pages/checkout/Cashier/Cashier') },
  Checkout: { path: 'checkout', page: () => import('@/pages/checkout/PayResult') },
  WebPage: { path: 'web-page', page: () => import('./launch/WebPage') },
  ItemDetail: {
    path: 'items/:shopId/:itemId',
    page: () => import('@/pages/item/ItemDetail/ItemDetail'),
    asks: params => (params.shopId === 'undefined' ? [] : [staticItem(params)]),
    isForBuyers: true,
  },
  AppSetting: { path: 'app/setting', page: () => import('@/pages/account/AppSetting') },
  About: { path: 'about', page: () => import('@/pages/account/About') },
  ChooseGift: { path: 'buyer/gifts', page: () => import('@/pages/cart/ChooseGift') },
  Convert: { path: 'item/convert', page: () => import('@/pages/item/Convert') },
  ShoppingCard: { path: 'buyer/cards', page: () => import('@/pages/giftCards/ShoppingCard') },
  ShoppingCardRecord: { path: 'buyer/cards/record/:id', page: () => import('@/pages/giftCards/UseRecord') },
  BindAccountManage: { path: 'account/bind/manage', page: () => import('@/pages/account/BindAccountManage') },
  ShopHome: { path: 'shops/:shopId/index', page: () => import('@/pages/shops/ShopHome') },
  ShopSearch: { path: 'shops/:shopId/search', page: () => import('@/pages/search/Search') },
  Empty: { path: 'empty', page: () => import('./launch/Empty') },
  ScanPage: { path: 'scan-page', page: () => import('@/pages/account/ScanPage/ScanPage') },
  Guide: { path: 'guide', page: () => import('./launch/Guide') },
  Privacy: { path: 'privacy', page: () => import('./launch/Privacy') },
  Upgrade: { path: 'upgrade', page: () => import('./launch/Upgrade') },
  Advertisement: { path: 'advertisement', page: () => import('./launch/Advertisement') },
  AuthorizedQrcode: { path: 'authorized-qrcode', page: () => import('@/pages/account/AuthorizedQrcode') },
  DistributionApply: { path: 'distribution/apply', page: () => import('@/pages/affiliates/Apply') },
  DistributionAudit: { path: 'distribution/audit', page: () => import('@/pages/affiliates/ApplicationStatus') },
  DistributionProfile: { path: 'distribution/profile', page: () => import('@/pages/affiliates/Profile') },
  PromotionList: { path: 'promotion-list', page: () => import('@/pages/promotions/PromotionList') },
  PromotionDetail: { path: 'promotion-detail', page: () => import('@/pages/promotions/PromotionDetail') },
  PromotionDetailLine: { path: 'promotion-detail-line', page: () => import('@/pages/promotions/PromotionDetailLine') },
  MerchantAudit: { path: 'merchant/audit', page: () => import('@/pages/merchants/MerchantAudit') },
  MerchantApply: { path: 'merchant/apply', page: () => import('@/pages/merchants/MerchantApply') },
  DistributionShop: { path: 'distribution/shop/index', page: () => import('@/pages/affiliates/VirtualShop') },
  DistributionRankList: { path: 'distribution/rank-list', page: () => import('@/pages/affiliates/Ranking') },
  DistributionCustomer: { path: 'distribution/customer', page: () => import('@/pages/affiliates/Customers') },
  DistributionSearch: { path: 'distribution/search', page: () => import('@/pages/affiliates/Search') },
  DistributionIncome: { path: 'distribution/income', page: () => import('@/pages/affiliates/Income') },
  DistributionCash: { path: 'distribution/cash', page: () => import('@/pages/affiliates/Withdrawals') },
  DistributionOrders: { path: 'distribution/orders', page: () => import('@/pages/affiliates/Orders') },
  DistributionOrderSearch: { path: 'distribution/orders/search', page: () => import('@/pages/affiliates/OrderSearch') },
  DistributionMySubordinate: { path: 'distribution/my-subordinate', page: () => import('@/pages/affiliates/Subordinates') },
  DistributionShopEdit: { path: 'distribution/shop-edit', page: () => import('@/pages/affiliates/ShopEdit') },
  ShopInfo: { path: 'shops/:shopId/info', page: () => import('@/pages/shops/ShopInfo') },
  PoiPicker: { path: 'poi/picker', page: () => import('@/pages/places/PoiPicker') },
  PoiMapPicker: { path: 'poi/map-picker', page: () => import('@/pages/places/PoiMapPicker') },
  ApplyCoupon: { path: 'apply/coupons', page: () => import('@/pages/coupons/ApplyCoupon') },
  Posters: { path: 'posters', page: () => import('@/pages/posters/Posters') },
  PostersDetail: { path: 'posters/:id', page: () => import('@/pages/posters/PosterDetail') },
  ShopMap: { path: 'shops/:shopId/map', page: () => import('@/pages/shops/ShopMap') },
  UserCertification: { path: 'user/certification', page: () => import('@/pages/partners/UserCertification') },
  CreateCertification: { path: 'certification/create', page: () => import('@/pages/partners/CreateCertification') },
  Contract: { path: 'user/contract', page: () => import('@/pages/contracts/Contracts') },
  ContractOrder: { path: 'user/contract/order', page: () => import('@/pages/contracts/ContractOrder') },
  ViewFlow: { path: 'view/flow', page: () => import('@/pages/finance/ViewFlow') },
  QuotationEdit: { path: 'item/quotation-edit', page: () => import('@/pages/enquiries/QuotationEdit') },
  EnquiryBiddingList: { path: 'user/enquiry-bidding', page: () => import('@/pages/enquiries/EnquiryBiddingList') },
  EnquiryDetail: { path: 'user/enquiry-detail', page: () => import('@/pages/enquiries/EnquiryDetail') },
  BiddingDetail: { path: 'user/bidding-detail', page: () => import('@/pages/enquiries/BiddingDetail') },
  ApprovalList: { path: 'user/approval-list', page: () => import('@/pages/approvals/ApprovalList') },
  ApprovalDetail: { path: 'user/approval-detail', page: () => import('@/pages/approvals/ApprovalDetail') },
  GiftOrderEdit: { path: 'buyer/order/gift-edit', page: () => import('@/pages/orders/GiftOrderEdit') },
  CustomApplyCreate: { path: 'buyer/custom-apply/create', page: () => import('@/pages/customItems/CustomApplyCreate') },
  CustomApplyList: { path: 'buyer/custom-apply/list', page: () => import('@/pages/customItems/CustomApplyList') },
  CustomApplyDetail: { path: 'buyer/custom-apply/detail', page: () => import('@/pages/customItems/CustomApplyDetail') },
  CustomApplyOrder: { path: 'buyer/custom-apply/order', page: () => import('@/pages/customItems/CustomApplyOrder') },
  DoingTip: { path: 'doing-tip', page: () => import('./launch/DoingTip') },
  ContactInfo: { path: 'contact-info', page: () => import('@/pages/information/ContactInfo') },
  ApplyPromotionCredit: { path: 'apply-promotion-credit', page: () => import('@/pages/finance/ApplyPromotionCredit') },
  ApplyProjectCredit: { path: 'apply-project-credit', page: () => import('@/pages/finance/ApplyProjectCredit') },
  RePurchase: { path: 'buyer/re-purchase', page: () => import('@/pages/cart/RePurchase') },
  CarList: { path: 'car/manager', page: () => import('@/pages/vehicles/CarList') },
  CarCreate: { path: 'car/create', page: () => import('@/pages/vehicles/CarCreate') },
  ContractDetail: { path: 'user/contract-detail', page: () => import('@/pages/contracts/ContractDetail') },
  DeliveryList: { path: 'buyer/delivery/list', page: () => import('@/pages/deliveries/DeliveryList') },
  CompanyInfo: { path: 'companyInfo', page: () => import('@/pages/partners/CompanyInfo') },
  RebateList: { path: 'rebatelist', page: () => import('@/pages/rebates/RebateList') },
  RebateDetail: { path: 'rebateDetail', page: () => import('@/pages/rebates/RebateDetail') },
  RebateDetailLine: { path: 'rebateDetailLine', page: () => import('@/pages/rebates/RebateDetailLine') },
  RebateDetailAccountPreview: {
    path: 'RebateDetailAccountPreview',
    page: () => import('@/pages/rebates/RebateDetailAccountPreview'),
  },
  RebateAccount: { path: 'rebateAccount', page: () => import('@/pages/rebates/RebateAccount') },
  RebateAccountDetail: { path: 'rebateAccountDetail', page: () => import('@/pages/rebates/RebateAccountDetail') },
  RebateUsage: { path: 'rebateUsage', page: () => import('@/pages/rebates/RebateUsage') },
  RebateUsageDetail: { path: 'rebateUsageDetail', page: () => import('@/pages/rebates/RebateUsageDetail') },
  DeliveryOrderDetail: { path: 'buyer/delivery/detail', page: () => import('@/pages/deliveries/DeliveryOrderDetail') },
  DeliveryOrderCreate: { path: 'buyer/delivery/order/create', page: () => import('@/pages/deliveries/DeliveryOrderCreate') },
  DeliveryProductSelect: {
    path: 'buyer/delivery/product/select',
    page: () => import('@/pages/deliveries/DeliveryProductSelect'),
  },
  SignIn: { path: 'signin', page: () => import('@/pages/account/Register') },
  Content: { path: 'content', page: () => import('@/pages/articles/Article') },
  ContentCenter: { path: 'content-center', page: () => import('@/pages/articles/ContentCenter') },
  ContentNews: { path: 'content-news', page: () => import('@/pages/articles/ContentNews') },
  OvermanInfo: { path: 'overman-info', page: () => import('@/pages/partners/OvermanInfo') },
  PreDepositManagement: { path: 'pre-desposit/management', page: () => import('@/pages/finance/PreDepositManagement') },
  PreDepositAccountDetail: { path: 'pre-desposit/account/detail', page: () => import('@/pages/finance/PreDepositAccountDetail') },
  CreditManagement: { path: 'credit/management', page: () => import('@/pages/finance/CreditManagement') },
  FinancialManagement: { path: 'financial/management', page: () => import('@/pages/finance/FinancialManagement') },
  FinancialDetail: { path: 'financial/detail', page: () => import('@/pages/finance/FinancialDetail') },
  AppDownload: { path: 'app-download', page: () => import('@/pages/information/AppDownload') },
  // Every component of the kit on one page: for developers and the browser tests.
  ...((__DEV__ || !!process.env.EXPO_PUBLIC_GALLERY) && {
    Gallery: { path: 'gallery', page: () => import('./gallery/Gallery') },
  }),
}
