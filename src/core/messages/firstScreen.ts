export const firstScreen = {
  'common.search.placeholder': '请搜索',
  'common.viewMoreModal.viewMore': '更多',
  'home.common.title': '首页',
  'member.basic.classification': '分类',
  'member.basic.homePage': '首页',
  'member.basic.my': '我的',
  'member.basic.shopCart': '购物车',
}
