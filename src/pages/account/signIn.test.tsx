import { act, fireEvent, screen } from '@testing-library/react-native'
import { Keyboard } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { currentUser } from '@/core/session'
import type { LoginHandler, SocialChannel } from '@/platform/socialLogin'
import { openPage, press, settle } from '../../../test/openPage'

const mockKit = { getChannelInfo: jest.fn(), login: jest.fn() } satisfies NonNullable<typeof LoginHandler>
jest.mock('@/platform/socialLogin', () => ({ ...jest.requireActual('@/platform/socialLogin'), LoginHandler: mockKit }))

let mockRead = (_text: string) => {}
jest.mock('@/platform/BarcodeCamera', () => ({
  requestCameraPermission: async () => 'ready',
  BarcodeCamera: ({ onRead }: { onRead: typeof mockRead }) => {
    mockRead = onRead
    return null
  },
}))
jest.mock('@/core/environment', () => {
  const real = jest.requireActual('@/core/environment')
  return { ...real, useEnv: () => ({ ...real.useEnv(), host: 'shop.mall.test' }) }
})

const channel = (channel: SocialChannel, isThere = true) => ({
  channel,
  isChannelAppInstall: isThere,
  isChannelSupport: true,
  isSupportLogin: true,
})
const page = () => NavigationService.getCurrentNav()?.name

test('offers the social accounts of installed apps, and asks new users for a phone number', async () => {
  mockKit.getChannelInfo.mockResolvedValue([channel('CHANNEL_WECHAT'), channel('CHANNEL_QQ'), channel('CHANNEL_SINA', false)])
  mockKit.login.mockResolvedValue({ code: 'code', accessToken: 'token', openId: 'id' })
  await openPage('Login')
  expect(screen.queryByLabelText('微博登录')).toBeNull()
  await press('微信登录')
  expect(mockKit.login).not.toHaveBeenCalled()
  await press('我已阅读并同意')
  await press('微信登录')
  expect(page()).toBe('BindAccount')

  act(() => NavigationService.goBack())
  await press('QQ登录')
  expect(currentUser()?.mobile).toBe('13800000001')
  expect(page()).toBe('Home')
})

test('signs in automatically if the phone provides its number', async () => {
  mockKit.getChannelInfo.mockResolvedValue([channel('CHANNEL_PHONE', false)])
  mockKit.login.mockResolvedValueOnce({}).mockResolvedValueOnce({ token: 'number' })
  await openPage('Login')
  expect(page()).toBe('Login')
  await press('账号登录')
  await press('手机号登录')
  expect(page()).toBe('Home')
})

test('does not sign in a user who has left before the phone responds', async () => {
  mockKit.login.mockClear()
  let respond = (_: unknown) => {}
  mockKit.getChannelInfo.mockReturnValueOnce(new Promise(resolve => (respond = resolve)))
  await openPage('Login')
  act(() => NavigationService.goBack())
  await act(async () => respond([channel('CHANNEL_PHONE')]))
  expect(mockKit.login).not.toHaveBeenCalled()
})

test('the number cannot be corrected while its code is being sent, but can get another code right afterwards', async () => {
  const mall = await openPage('ForgetPassword')
  let respond = () => {}
  mall.force('password/send-sms', { answer: true, until: new Promise<void>(resolve => (respond = resolve)) })
  fireEvent.changeText(screen.getByLabelText('手机号'), '13800000001')
  fireEvent.changeText(screen.getByLabelText('图形验证码'), 'ABCDE')
  const dismiss = jest.spyOn(Keyboard, 'dismiss')
  await press('获取验证码')
  expect(dismiss).toHaveBeenCalled()
  await act(async () => respond())
  await screen.findByText(/后重新发送/)
  fireEvent.changeText(screen.getByLabelText('手机号'), '13800000002')
  expect(screen.getByRole('button', { name: '获取验证码' })).toBeEnabled()
})

test.each([
  ['https://shop.mall.test/?scenes=login&uid=42', 'AuthorizedQrcode', { uid: '42' }],
  ['https://shop.mall.test/items/2002/10035', 'ItemDetail', { itemId: '10035' }],
  ['https://other.test/?scenes=login&uid=42', 'WebPage', { uri: 'https://other.test/authorized-qrcode?scenes=login&uid=42' }],
  ['https://other.test/?from=shop.mall.test', 'WebPage', { uri: 'https://other.test/?from=shop.mall.test' }],
  ['6901234567892', 'ScanPage', undefined],
])('the scanned code %s opens %s', async (text, route, params) => {
  await openPage('ScanPage', { as: 'dealer' })
  act(() => {
    mockRead(text)
    mockRead(text)
  })
  await settle()
  expect(NavigationService.getCurrentNav()).toMatchObject({ name: route, ...(params && { params }) })
  expect(screen.queryAllByText('格式错误')).toHaveLength(params ? 0 : 1)
})
