export const item = {
  'item.actionBar.activityUnStart': '活动未开始',
  'item.actionBar.addCart': '加入购物车',
  'item.actionBar.buyNow': '立即购买',
  'item.actionBar.exchangeGoods': '换货商品',
  'item.actionBar.expire': '已过期',
  'item.actionBar.fav': '收藏',
  'item.actionBar.presellBtn': '支付订金',
  'item.actionBar.presellBtnLabel': '订金',
  'item.actionBar.presellUnStart': '预售未开始',
  'item.actionBar.productIsGiftCantPurchased': '当前商品为赠品，无法单独购买',
  'item.actionBar.service': '客服',
  'item.actionBar.soldOutCantBuy': '当前地区该商品已售罄，请选择其他规格',
  'item.actionBar.stockOutCantBuy': '当前地区该商品库存不足，请选择其他规格',

  'item.groupSkill.aloneBuy': '单独购买',
  'item.groupSkill.groupBuy': '发起拼团',

  'item.share.alreadyDownload': '已下载到相册',
  'item.share.first': '第一步',
  'item.share.handling': '处理中...',
  'item.share.saveFailed': '保存失败',
  'item.share.second': '第二步',

  'itemDetail.distribution.order.point': '积分',
} as const
