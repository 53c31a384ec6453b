/** Ids and other plain values. They are part of the page's URL and return from it as strings. */
export type Id = number | string
/** Records from the backend may lack it. The page then says that there is nothing to show. */
type MayLack<Value> = Value | undefined
type None = Record<never, never>

/**
 * The parameters of each page. Whole records are passed in memory instead, in an entry of the common data: URLs are visible to
 * others, and anybody can forge one.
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
  /** The parameters with which WeChat's browser returns. */
  WechatLogin: { code?: string; state?: string }

  MemberCenter: None
  MineRightsPage: None
  PointsRecordPage: None
  RightsDetailPage: {
    levelId?: Id
    /** Index of the right shown first. */
    index?: Id
  }
  PointsRunningAccountPage: { /** Points received (the default) or spent. */ type?: 'UP' | 'DOWN' }
  PayingMemberCenterPage: None
  AddressManage: SelectAddress
  SelectAddress: SelectAddress
  CreateAddress: {
    /** The address to edit. */
    id?: Id
    /** A point chosen on the map, as JSON. The address gets its region. */
    poi?: string
  }
  InquirySubmit: {
    inquiryDetailId: MayLack<Id>
    skuId?: Id
    supplierId?: Id
    /** The item, its shop and the rule for enquiries about it, as JSON. */
    itemInfo?: string
  }
  CommentList: { /** The tab: 0 for pending reviews, 1 for written ones. */ initialPage?: Id; pageSize?: Id }
  CreateComment: {
    /** Ids, separated by commas. */
    orderLineIds: MayLack<Id>
    orderId?: Id
    /** The review to add to. */
    parentId?: Id
    from?: 'comment-center'
  }
  UserSetting: None
  UpdateName: None
  UpdatePhone: None
  /** "1": the user has accepted the notice. */
  DestroyAccount: { confirm?: Id }
  UpdatePassword: None
  MyCoupon: None
  CouponExchange: None
  Activity: { path?: string; businessType?: string; _pre_?: string }
  Article: Content
  ArticleCenter: None
  SearchArticles: { keyword?: string }
  InvoiceList: {
    /** What an invoice title is selected for: "preorder" or "order". Without it, the page manages the titles. */
    from?: string
    shopId?: Id
    orderId?: Id
  }
  /** The title to edit. */
  InvoiceCreate: { id?: Id }
  /** Only the code of the order, because the data of an invoice must not appear in a URL. */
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
  /** Confirms the receipt of goods. For the confirmation of a new order see `PreOrder`. */
  OrderConfirm: { orderId: MayLack<Id> }
  OrderConfirmed: OrderByCode & { /** Ids of the received lines, separated by commas. */ olids?: string }
  OrderLogistics: {
    orderId?: Id
    tradeType?: string
    /** One shipment of the order. */
    sid?: Id
  }
  UserInfo: None
  BrowseRecord: None
  MyCollection: None
  AsApply: AfterSalesOfOrder & { /** Ids of the selected lines, separated by commas. */ tradeOrderLineId?: Id }
  SelectASItem: AfterSalesOfOrder
  AfterSales: None
  ASDetail: { asid: MayLack<Id> }
  SearchAfterSales: { keyword?: string; pageSize?: Id }
  /** The request whose goods are returned. */
  ReturnDelivery: { roid: MayLack<Id> }
  Cart: {
    /** Only shows the items of this shop. */
    shopId?: Id
    shopType?: string
    businessType?: string
  }
  /** The checkout, where a new order is confirmed and placed. `Cashier` then takes the payment. */
  PreOrder: { from?: string }
  SelectCard: None
  MessageCenter: None
  MessageList: { id?: Id }
  ChangeMobile: { /** The phone number to correct. */ presaleMobile?: string }
  Cashier: {
    tradeOrderCode?: string
    /** The auction whose deposit is to be paid. */
    activityId?: Id
    /** The company that places the order. */
    entityId?: Id
  }
  /** The result of a payment. */
  Checkout: {
    /** The code of the order. */
    tradeId: string
    entityId?: Id
  }
  WebPage: {
    uri: string
    title?: string
    options?: {
      /** Shows the titles of the embedded page in the header. */
      usePageTitle?: boolean
      showLoading?: boolean
      /** The back button first goes back inside the embedded page. */
      handleBackPress?: boolean
    }
    handleUrlChange?: (url: string) => void
  }
  ItemDetail: {
    itemId: MayLack<Id>
    shopId: MayLack<Id>
    /** The variant shown first. Defaults to the cheapest. */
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
  /** Gift cards. */
  ShoppingCard: None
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
  /** Id of the QR code that a computer shows. */
  AuthorizedQrcode: { uid?: string }
  DistributionApply: { /** The distributor who has sent the invitation. */ distributorId?: Id }
  DistributionAudit: None
  DistributionProfile: None
  PromotionList: {
    keyword?: string
    // Parameters from the cart. Its gifts are not chosen on this page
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
  DistributionRankList: { /** "OFF" hides the ranking of customers. */ customerBindingEnable?: string }
  DistributionCustomer: { tab?: string; pageSize?: Id }
  DistributionSearch: Search
  DistributionIncome: {
    status?: string
    /** Index of the period. */
    tab?: Id
    pageSize?: Id
  }
  DistributionCash: None
  DistributionOrders: { /** Index of the tab. */ tab?: Id; pageSize?: Id }
  DistributionOrderSearch: { tab?: Id; pageSize?: Id; keyword?: string }
  DistributionMySubordinate: None
  DistributionShopEdit: None
  ShopInfo: OfShop
  PoiPicker: None
  PoiMapPicker: {
    /** Initial centre of the map: longitude and latitude, separated by a comma. */
    center?: string
    /** "1": starts at the position of the device. */
    auto?: string
    /** The address to choose a place for. */
    addressId?: Id
  }
  ApplyCoupon: { campaignId: MayLack<Id> }
  Posters: None
  PostersDetail: { id: Id }
  ShopMap: OfShop
  UserCertification: None
  /** The certification to edit. */
  CreateCertification: { id?: Id }
  Contract: { /** The status that the initial tab lists. */ tab?: string }
  ContractOrder: { contractId: MayLack<Id>; contractName?: string; type?: string; invoiceType?: string }
  ViewFlow: {
    /** Any value means that the account holds money, not credit. */
    isAssetsAccount?: string | boolean
    assetsAccountId?: Id
    creditAccountId?: Id
    /** The balances of the account. */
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
  /** On these two pages, `itemId` is the id of the enquiry or the auction. */
  EnquiryDetail: { itemId: MayLack<Id> }
  BiddingDetail: { itemId: MayLack<Id> }
  ApprovalList: None
  ApprovalDetail: {
    /** The application to decide on. */
    id: MayLack<Id>
    /** Display name of its type. */
    typeName?: string
    /** Whether it is waiting for this user. */
    showAction?: boolean | string
  }
  GiftOrderEdit: { tradeOrderId: Id; tradeOrderCode: MayLack<string>; receiveAddressId?: Id; deliveryWayDict?: string }
  CustomApplyCreate: {
    shopId: MayLack<Id>
    shopItemId: MayLack<Id>
    itemName?: string
    /** Unit of the requested quantity. */
    salePrcUnitJson?: string
    deliveryType?: string
    addressId?: Id
  }
  /** The status that the initial tab lists. */
  CustomApplyList: { tab?: string }
  CustomApplyDetail: { applyId: MayLack<Id> }
  CustomApplyOrder: { applyId: MayLack<Id> }
  DoingTip: None
  /** Part of a company's name. */
  ContactInfo: { type?: string }
  ApplyPromotionCredit: { /** The plate to apply to. */ fromId?: Id; orderAmt?: Id }
  ApplyProjectCredit: { fromId?: Id; contractCode?: string }
  /** Code of the order to buy again. */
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
    /** The order is waiting to be accepted, so its goods cannot be changed. */
    pageType?: 'pending_edit'
    /** Code of an order that was just paid, to pick up its goods immediately. */
    orderCode?: string
  }
  DeliveryProductSelect: None
  /** Registration. The page to sign in is `Login`. */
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

/** The parameters for opening a page. They can be omitted if none is required. */
export type Opening<Name extends PageName> = None extends Pages[Name] ? [params?: Pages[Name]] : [params: Pages[Name]]

/** On these pages, `orderId` is the code of the order. */
type OrderByCode = { orderId: MayLack<string> }

/** A rule and the index of one of its lines. */
type RuleLine = {
  id: Id
  line?: Id
}

/** The account and the rule that has filled it. */
type RebateAccount = { id: Id; rebateRuleBOId: MayLack<Id> }

type OfShop = { shopId: MayLack<Id> }

type AfterSalesOfOrder = {
  tradeOrderId: MayLack<Id>
  /** Which of the goods are affected. */
  asType?: 'CANCEL_BEFORE_DELIVERY' | 'CANCEL_AFTER_DELIVERY' | 'SALE_EXCHANGE'
}

type SelectAddress = {
  /** The address selected so far. */
  selectedId?: Id
  /** Whether the page opened because there was no address yet. */
  firstAdd?: boolean | string
}

type Content = {
  /** "text" and "video" are identified by their `id`. Every other type is an article with an `articleId`. */
  type?: string
  id?: Id
  articleId?: Id
  /** Title of a page that shows a single text, such as an agreement or a rule. */
  title?: string
  /** The buttons below the text. A URL can only specify that there are none. */
  buttons?: false | string | { text: string; onPress: () => void; color?: string; backgroundColor?: string }[]
}

type Search = {
  keyword?: string
  /** Only searches this shop. */
  shopId?: Id
  frontCategoryId?: Id
  campaignId?: Id
  activityId?: Id
  activityDesc?: string
  itemSearchSortDict?: 'NEW_ITEM_DESC' | 'PRICE_ASC' | 'PRICE_DESC' | 'shop' | ''
  /** The tab that a shop's page opens with. */
  selectKey?: string
  /** Where the search was started, for analytics. */
  from?: string
  /** Data about the campaign from the cart, as JSON. */
  optionalParams?: string
  pageSize?: Id
  // The filters; lists and records as JSON
  brandIds?: string
  attributes?: string
  specAttributes?: string
  lowPrc?: Id
  highPrc?: Id
}
