export const address = {
  'address.poiPicker.address.defaultTag': '默认',
  'address.poiPicker.createAddress': '新建地址',
  'address.poiPicker.myDeliveryAddress': '我的收货地址',
  'address.poiPicker.nearByAddress': '附近地址',
  'address.poiPicker.nearestLocation': '[最近位置]',
  'address.poiPicker.RetryPosition': '重新定位',
  'address.poiPicker.SearchPlaceholder': '请输入收货地址',
  'address.poiPicker.title': '选择收货地址',
} as const
