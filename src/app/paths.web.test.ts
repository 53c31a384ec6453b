import { createNavigationContainerRef, type ParamListBase } from '@react-navigation/native'
import { NavigationService, type Target } from '@/core/navigation'
import { wechatAuthorize } from '@/core/wechatAuthorize'
import { createPathRouter } from './pathRouter'
import { pathFromState, stateFromLink } from './paths'

jest.mock('@/platform/flags', () => ({ ...jest.requireActual('@/platform/flags'), isWechat: true }))
jest.mock('@/core/wechatAuthorize', () => ({ wechatAuthorize: jest.fn(() => true) }))

test.each([
  ['/', 'Home'],
  ['/index', 'Home'],
  ['/buyer/index', 'UserCenter'],
  ['/category', 'Category'],
])('the address %s opens the tab %s in a browser', (path, tab) => {
  expect(stateFromLink(path)).toMatchObject({ routes: [{ name: 'Main', state: { routes: [{ name: tab }] } }] })
})

test('a reload leaves the maintenance notice', () => {
  expect(pathFromState({ routes: [{ name: 'Main' }, { name: 'Upgrade' }] })).toBe('/index')
})

test.each<[Target, 'guest' | 'buyer', string]>([
  ['Home', 'guest', ''],
  [{ path: '/category' }, 'guest', ''],
  ['Search', 'guest', ''],
  ['TabCart', 'guest', 'TabCart'],
  [{ path: '/items/12/345' }, 'guest', 'ItemDetail'],
  ['Login', 'guest', 'ShopHome'],
  ['TabCart', 'buyer', ''],
  [{ path: '/items/12/345' }, 'buyer', ''],
])('inside WeChat, %j opens for a %s, or after signing in: %s', (target, who, next) => {
  const navigator = createNavigationContainerRef<ParamListBase>()
  const dispatch = jest.spyOn(navigator, 'dispatch').mockReturnValue()
  jest.spyOn(navigator, 'isReady').mockReturnValue(true)
  jest.spyOn(navigator, 'getCurrentRoute').mockReturnValue({ key: '', name: 'ShopHome' })
  jest.mocked(wechatAuthorize).mockClear()
  NavigationService.setTopLevelNavigator(navigator)
  NavigationService.setNavIntercept(createPathRouter('mall.test', who === 'guest'))
  NavigationService.open('navigate', target)
  expect(dispatch).toHaveBeenCalledTimes(next ? 0 : 1)
  expect(wechatAuthorize).toHaveBeenCalledTimes(next ? 1 : 0)
  if (next) expect(JSON.parse(sessionStorage.getItem('authorized_from') ?? '')).toMatchObject({ routeName: next })
})
