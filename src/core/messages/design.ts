export const design = {
  'design.coupon.finished': '已抢光',
  'design.coupon.getIt': '立即领取',
  'design.coupon.horCoupon': '横向优惠券',
  'design.coupon.multipleCoupons': '多张优惠券',
  'design.coupon.pleaseConfigureCoupons': '请配置优惠券',
  'design.coupon.received': '已领取',
  'design.coupon.receiveFail': '领取失败',
  'design.coupon.receiveSuccess': '领取成功',

  'design.flashSale.emptyText': '暂无秒杀商品',
  'design.flashSale.startLabel': '距结束',
  'design.flashSale.toViewMore': '查看更多',
  'design.flashSale.unStartLabel': '距开始',

  'design.goods.setItems': '点击此处设置商品组件',

  'design.listCarousel.toViewMore': '查看更多',

  'design.multiSpikes.aboutToStart': '即将开始',
  'design.multiSpikes.immediatelySnappedUp': '立即抢购',
  'design.multiSpikes.notStart': '未开始',
  'design.multiSpikes.over': '已结束',
  'design.multiSpikes.pieces': '件',
  'design.multiSpikes.processing': '抢购中',
  'design.multiSpikes.soldOut': '已售罄',
  'design.multiSpikes.stockLeft': '仅剩',

  'design.productCategory.moreGoods': '更多商品',

  'design.rankingList.isLoading': '正在加载...',
  'design.rankingList.justLookAround': '随便逛逛',
  'design.rankingList.noMore': '没有更多了...',
  'design.rankingList.temporarilyNoData': '暂无数据',

  'design.shopList.distance': '距离',
  'design.shopList.emptyText': '暂无店铺',
  'design.shopList.selfEmployed': '自营',

  'design.shopTab.shopName': '店铺名称',

  'design.text.contentEmptyTip': '请输入一段文字',

  'live.status.end': '已结束',
  'live.status.living': '直播中',
  'live.status.pre': '预告',

  'shop.basic.classification': '分类',
  'shop.basic.homePage': '首页',
  'shop.basic.item': '商品',
} as const
