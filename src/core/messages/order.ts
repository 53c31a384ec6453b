export const order = {
  'order.cardSelection.replaceMoney': '抵扣金额',

  'order.changeMobile.phoneNumberFormatWrong': '手机号格式不正确',

  'order.convert.convert': '换算',
  'order.convert.ok': '确定',
  'order.convert.result': '计算结果',

  'order.create.createNewInvoice': '新建发票抬头',
  'order.create.saveInvoiceTitle': '保存发票抬头',
  'order.create.successfullyCreate': '创建成功',
  'order.create.successfullyEdit': '编辑成功',

  'order.detail.contactShopTel': '请自行拨打店铺电话: {tel}',
  'order.detail.pickupContact': '预留电话',
  'order.detail.pickupTime': '自提时间',

  'order.invoice.delete': '删除',
  'order.invoice.edit': '编辑',
  'order.invoice.invoiceInfo': '发票信息',
  'order.invoice.invoiceManagement': '发票管理',
  'order.invoice.manage': '管理',
  'order.invoice.newInvoice': '新建发票',
  'order.invoice.selectInvoice': '选择发票',
  'order.invoice.youHaveNotAddInvoiceInfo': '您暂未添加发票信息~',

  'order.logistics.cantFindLogisticsInfo': '抱歉，找不到物流信息~',
  'order.logistics.logisticsDetail': '物流详情',
  'order.logistics.package': '包裹',

  'order.manage.loading': '正在加载...',
  'order.manage.myOrder': '我的订单',
  'order.manage.noMore': '没有更多了...',
  'order.manage.noRelatedOrders': '您还没有下过订单~',
  'order.manage.orderNumberProductName': '订单编号/商品名称',
  'order.manage.cancel': '取消',
  'order.manage.orderSearchResults': '订单搜索结果',
  'order.manage.recentlySearch': '最近搜索',
  'order.manage.scrollForMore': '上拉加载更多',

  'order.pointPickModal.ok': '确定',

  'order.preorder.cantUse': '不可使用',
  'order.preorder.canUse': '可使用',
  'order.preorder.modifyPhoneNumber': '修改手机号',
  'order.preorder.ok': '确定',
  'order.preorder.pleaseEnterPhoneNumber': '请输入手机号',

  'order.presaleStage.goodsDeposit': '商品订金',
  'order.presaleStage.goodsLastPay': '商品尾款',

  'order.service.available': '可用次数',
  'order.service.detailTitle': '券码信息',
  'order.service.expireTime': '有效期至',
  'order.service.remainTimes': '剩余 {serviceRemainingTimes} 次',
  'order.service.unusedVouchers': '可使用券码',
  'order.service.usedVouchers': '已使用券码',
  'order.service.usingRecord': '使用记录',
  'order.service.viewVouchers': '查看券码',
  'order.service.voucherCode': '序列号',
  'order.service.voucherSecret': '卡密',
  'order.service.voucherTitle': '券码{idx}',
  'order.service.voucherUsage': '使用记录',

  'order.shipFee.shipFee': '运费',
} as const
