/** Ids and other plain values: they stand in the page's address, and come back from it as text. */
export type Id = number | string
/** A record of the mall may lack it: the page then says that there is nothing to show. */
type MayLack<Value> = Value | undefined
type None = Record<never, never>

/**
 * What each page is opened with. A whole record travels in memory instead, in an entry of the common data: an address is
 * seen by many, and anybody can write one.
 */
export type Pages = {
  // The tabs, also as groups of pages
  Main: { screen?: string }
  Home: None
  Category: None
  TabCart: None
  UserCenter: None

  // Sign-in
  Auth: { screen?: string }
  Login: None
  BindAccount: None
  ForgetPassword: None
  /** What WeChat's browser comes back with. */
  WechatLogin: { code?: string; state?: string }

  MemberCenter: None
  MineRightsPage: None
  PointsRecordPage: None
  RightsDetailPage: {
    levelId?: Id
    /** The right that is shown first, from 0. */
    index?: Id
  }
  PointsRunningAccountPage: { /** Points that came in, which it shows without a word; or went out. */ type?: 'UP' | 'DOWN' }
  PayingMemberCenterPage: None
  AddressManage: SelectAddress
  SelectAddress: SelectAddress
  CreateAddress: {
    /** The address to edit. */
    id?: Id
    /** A point chosen on the map, as JSON, whose region the address takes. */
    poi?: string
  }
  InquirySubmit: {
    inquiryDetailId: MayLack<Id>
    skuId?: Id
    supplierId?: Id
    /** The item, its shop and the rule that enquiries about it follow, as JSON. */
    itemInfo?: string
  }
  CommentList: { /** The tab: 0 for what waits, 1 for what is written. */ initialPage?: Id; pageSize?: Id }
  CreateComment: {
    /** Ids, joined by ",". */
    orderLineIds: MayLack<Id>
    orderId?: Id
    /** The review that is added to. */
    parentId?: Id
    from?: 'comment-center'
  }
  UserSetting: None
  UpdateName: None
  UpdatePhone: None
  /** "1": the notice has been agreed to. */
  DestroyAccount: { confirm?: Id }
  UpdatePassword: None
  MyCoupon: None
  CouponExchange: None
  Activity: { path?: string; businessType?: string; _pre_?: string }
  Article: Content
  ArticleCenter: None
  SearchArticles: { keyword?: string }
  InvoiceList: {
    /** What a title is chosen for: "preorder" or "order". Without it they are looked after. */
    from?: string
    shopId?: Id
    orderId?: Id
  }
  /** The title to edit. */
  InvoiceCreate: { id?: Id }
  /** The code of the order: what stands on an invoice has no place in an address. */
  InvoiceStatus: { orderCode: MayLack<string> }
  Search: Search
  SearchPop: Search & { isDistribution?: boolean | string }
  Orders: { tab?: string; pageSize?: Id }
  SearchOrders: { keyword?: string; tab?: string; pageSize?: Id }
  OrderDetail: { orderCode: MayLack<string> }
  Vouchers: OrderByCode
  VoucherUsage: OrderByCode
  ServiceDetail: OrderByCode
  GroupDetail: { orderId: MayLack<Id> }
  OrderConfirm: { orderId: MayLack<Id> }
  OrderConfirmed: OrderByCode & { /** The lines received: their ids, joined by ",". */ olids?: string }
  OrderLogistics: {
    orderId?: Id
    tradeType?: string
    /** One shipment of the order. */
    sid?: Id
  }
  UserInfo: None
  BrowseRecord: None
  MyCollection: None
  AsApply: AfterSalesOfOrder & { /** Only these lines: their ids, joined by ",". */ tradeOrderLineId?: Id }
  SelectASItem: AfterSalesOfOrder
  AfterSales: None
  ASDetail: { asid: MayLack<Id> }
  SearchAfterSales: { keyword?: string; pageSize?: Id }
  /** The request whose goods go back. */
  ReturnDelivery: { roid: MayLack<Id> }
  Cart: {
    /** Only what the cart holds of this shop. */
    shopId?: Id
    shopType?: string
    businessType?: string
  }
  PreOrder: { from?: string }
  SelectCard: None
  MessageCenter: None
  MessageList: { id?: Id }
  ChangeMobile: { /** The number to correct. */ presaleMobile?: string }
  Cashier: {
    tradeOrderCode?: string
    /** Of an auction whose deposit is to be paid. */
    activityId?: Id
    /** The company that buys. */
    entityId?: Id
  }
  Checkout: {
    /** The code of the order. */
    tradeId: string
    entityId?: Id
  }
  WebPage: {
    uri: string
    title?: string
    options?: {
      /** The header follows the titles of the page inside. */
      usePageTitle?: boolean
      showLoading?: boolean
      /** The phone's back key first goes back inside the page. */
      handleBackPress?: boolean
    }
    handleUrlChange?: (url: string) => void
  }
  ItemDetail: {
    itemId: MayLack<Id>
    shopId: MayLack<Id>
    /** The variant shown first; without it the cheapest. */
    skuId?: Id
    /** The group that the buyer joins with this order. */
    groupId?: Id
    /** The affiliate whose link leads here. */
    dId?: Id
  }
  /** An item's units and its sale unit, as JSON. */
  Convert: { unitConvertListJson?: string; saleUnitJson?: string }
  ChooseGift: None
  AppSetting: None
  About: None
  ShoppingCard: None
  /** The card. */
  ShoppingCardRecord: { id: Id }
  BindAccountManage: None
  ShopHome: Search & { _pre_?: string }
  ShopSearch: Search
  Empty: None
  ScanPage: None
  Guide: None
  Privacy: None
  Upgrade: None
  Advertisement: None
  /** Of the code that a computer shows. */
  AuthorizedQrcode: { uid?: string }
  DistributionApply: { /** Who has invited. */ distributorId?: Id }
  DistributionAudit: None
  DistributionProfile: None
  PromotionList: {
    keyword?: string
    // The campaign that the cart has come from, whose gifts are not chosen here
    campaignId?: Id
    benefitId?: Id
    benefitCampaignLinkId?: Id
    benefitGroupType?: string
    cartLineIds?: string
    key?: string
  }
  PromotionDetail: { id: Id }
  PromotionDetailLine: RuleLine
  MerchantAudit: None
  MerchantApply: None
  DistributionShop: { shopId?: Id }
  DistributionRankList: { /** "OFF": customers are not ranked. */ customerBindingEnable?: string }
  DistributionCustomer: { tab?: string; pageSize?: Id }
  DistributionSearch: Search
  DistributionIncome: {
    status?: string
    /** The position of the period. */
    tab?: Id
    pageSize?: Id
  }
  DistributionCash: None
  DistributionOrders: { /** The position of the tab. */ tab?: Id; pageSize?: Id }
  DistributionOrderSearch: { tab?: Id; pageSize?: Id; keyword?: string }
  DistributionMySubordinate: None
  DistributionShopEdit: None
  ShopInfo: OfShop
  PoiPicker: None
  PoiMapPicker: {
    /** Where the map begins: longitude and latitude, joined by ",". */
    center?: string
    /** "1": where the device is. */
    auto?: string
    /** The address that a place is chosen for. */
    addressId?: Id
  }
  ApplyCoupon: { campaignId: MayLack<Id> }
  Posters: None
  PostersDetail: { id: Id }
  ShopMap: OfShop
  UserCertification: None
  /** The one to edit. */
  CreateCertification: { id?: Id }
  Contract: { /** The state that its tab lists. */ tab?: string }
  ContractOrder: { contractId: MayLack<Id>; contractName?: string; type?: string; invoiceType?: string }
  ViewFlow: {
    /** Anything at all: the account holds money, not credit. */
    isAssetsAccount?: string | boolean
    assetsAccountId?: Id
    creditAccountId?: Id
    /** What the account comes to. */
    totalAmt?: string | number
    availableAmt?: string | number
    frozenAmt?: string | number
    creditAccount?: string | number
    creditAvailableAmt?: string | number
  }
  /** One lot of an auction, and its SKU. */
  QuotationEdit: {
    auctionType?: string
    activityId: MayLack<Id>
    skuBoId: MayLack<Id>
    skuBoSkuId: MayLack<Id>
    activityStatusDict?: string
  }
  EnquiryBiddingList: None
  /** What these two call the item is the enquiry, or the auction. */
  EnquiryDetail: { itemId: MayLack<Id> }
  BiddingDetail: { itemId: MayLack<Id> }
  ApprovalList: None
  ApprovalDetail: {
    /** The application that is decided on. */
    id: MayLack<Id>
    /** Its kind, in words. */
    typeName?: string
    /** It waits for this user. */
    showAction?: boolean | string
  }
  GiftOrderEdit: { tradeOrderId: Id; tradeOrderCode: MayLack<string>; receiveAddressId?: Id; deliveryWayDict?: string }
  CustomApplyCreate: {
    shopId: MayLack<Id>
    shopItemId: MayLack<Id>
    itemName?: string
    /** The unit that the wish is counted in. */
    salePrcUnitJson?: string
    deliveryType?: string
    addressId?: Id
  }
  /** The state that its tab lists. */
  CustomApplyList: { tab?: string }
  CustomApplyDetail: { applyId: MayLack<Id> }
  CustomApplyOrder: { applyId: MayLack<Id> }
  DoingTip: None
  /** Part of a company's name. */
  ContactInfo: { type?: string }
  ApplyPromotionCredit: { /** The plate that is asked. */ fromId?: Id; orderAmt?: Id }
  ApplyProjectCredit: { fromId?: Id; contractCode?: string }
  /** The code of the order that is bought again. */
  RePurchase: { code: MayLack<string> }
  CarList: None
  /** The vehicle to edit. */
  CarCreate: { id?: Id }
  ContractDetail: { contractId: MayLack<Id> }
  DeliveryList: None
  CompanyInfo: None
  RebateList: { keyword?: string }
  RebateDetail: { id: Id }
  RebateDetailLine: RuleLine
  RebateDetailAccountPreview: RuleLine
  RebateAccount: { keyword?: string }
  RebateAccountDetail: RebateAccount
  RebateUsage: RebateAccount
  /** One use of a rebate account. */
  RebateUsageDetail: { id: Id }
  DeliveryOrderDetail: { deliveryOrderId: MayLack<Id> }
  DeliveryOrderCreate: {
    /** The pick-up order to edit. */
    deliveryOrderId?: Id
    /** It waits to be accepted: its goods stay as they are. */
    pageType?: 'pending_edit'
    /** The code of an order just paid, whose goods are taken at once. */
    orderCode?: string
  }
  DeliveryProductSelect: None
  SignIn: None
  Content: Content
  ContentCenter: { id: Id; name?: string }
  ContentNews: { id?: Id }
  OvermanInfo: None
  PreDepositManagement: None
  PreDepositAccountDetail: { accountId: MayLack<Id> }
  CreditManagement: None
  FinancialManagement: None
  FinancialDetail: { id: MayLack<Id> }
  AppDownload: None
  Gallery: None
}

export type PageName = keyof Pages

/** What has to be said to open a page: nothing, where it can do without. */
export type Opening<Name extends PageName> = None extends Pages[Name] ? [params?: Pages[Name]] : [params: Pages[Name]]

/** What these pages call the id is the code. */
type OrderByCode = { orderId: MayLack<string> }

/** A rule, and which of its lines. */
type RuleLine = {
  id: Id
  /** From 0. */
  line?: Id
}

/** The account, and the rule that has filled it. */
type RebateAccount = { id: Id; rebateRuleBOId: MayLack<Id> }

type OfShop = { shopId: MayLack<Id> }

type AfterSalesOfOrder = {
  tradeOrderId: MayLack<Id>
  /** Which part of the goods is meant. */
  asType?: 'CANCEL_BEFORE_DELIVERY' | 'CANCEL_AFTER_DELIVERY' | 'SALE_EXCHANGE'
}

type SelectAddress = {
  /** The address chosen so far. */
  selectedId?: Id
  /** Opened for want of any address. */
  firstAdd?: boolean | string
}

type Content = {
  /** "text" and "video" are found by their `id`, every other type is an article with an `articleId`. */
  type?: string
  id?: Id
  articleId?: Id
  /** Of a page that shows a text alone: an agreement, a rule. */
  title?: string
  /** Under the text; an address can only say that there are none. */
  buttons?: false | string | { text: string; onPress: () => void; color?: string; backgroundColor?: string }[]
}

type Search = {
  keyword?: string
  /** Only in this shop. */
  shopId?: Id
  frontCategoryId?: Id
  campaignId?: Id
  activityId?: Id
  activityDesc?: string
  itemSearchSortDict?: 'NEW_ITEM_DESC' | 'PRICE_ASC' | 'PRICE_DESC' | 'shop' | ''
  /** The tab on which a shop's page opens. */
  selectKey?: string
  /** Where the search began, for analytics. */
  from?: string
  /** What the cart knows about the campaign, as JSON. */
  optionalParams?: string
  pageSize?: Id
  // The filters; lists and records as JSON
  brandIds?: string
  attributes?: string
  specAttributes?: string
  lowPrc?: Id
  highPrc?: Id
}
