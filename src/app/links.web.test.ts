import { createNavigationContainerRef, type ParamListBase } from '@react-navigation/native'
import { NavigationService, type Target } from '@/core/navigation'
import { wechatAuthorize } from '@/core/wechatAuthorize'
import { openedState, pathOf } from './links'
import { createPathRouter } from './pathRouter'

jest.mock('@/platform/flags', () => ({ ...jest.requireActual('@/platform/flags'), isWechat: true }))
jest.mock('@/core/wechatAuthorize', () => ({ wechatAuthorize: jest.fn(() => true) }))

test.each([
  ['/', 'Home'],
  ['/index', 'Home'],
  ['/buyer/index', 'UserCenter'],
  ['/category', 'Category'],
])('the address %s opens the tab %s in a browser', (path, tab) => {
  expect(openedState(path)).toMatchObject({ routes: [{ name: 'Main', state: { routes: [{ name: tab }] } }] })
})

test('a reload leaves the maintenance notice', () => {
  expect(pathOf({ routes: [{ name: 'Main' }, { name: 'Upgrade' }] })).toBe('/index')
})

test.each<[Target, 'guest' | 'buyer', 'opens' | 'signs in']>([
  ['Home', 'guest', 'opens'],
  [{ path: '/category' }, 'guest', 'opens'],
  ['Search', 'guest', 'opens'],
  ['TabCart', 'guest', 'signs in'],
  ['Login', 'guest', 'signs in'],
  [{ path: '/items/12/345' }, 'guest', 'signs in'],
  ['TabCart', 'buyer', 'opens'],
  [{ path: '/items/12/345' }, 'buyer', 'opens'],
])('inside WeChat %j, asked for by a %s, %s', (target, who, expected) => {
  const navigator = createNavigationContainerRef<ParamListBase>()
  const dispatch = jest.spyOn(navigator, 'dispatch').mockReturnValue()
  jest.spyOn(navigator, 'isReady').mockReturnValue(true)
  jest.mocked(wechatAuthorize).mockClear()
  NavigationService.setTopLevelNavigator(navigator)
  NavigationService.setNavIntercept(createPathRouter('mall.test', who === 'guest'))
  NavigationService.open('navigate', target)
  expect(dispatch).toHaveBeenCalledTimes(expected === 'opens' ? 1 : 0)
  expect(wechatAuthorize).toHaveBeenCalledTimes(expected === 'opens' ? 0 : 1)
})
