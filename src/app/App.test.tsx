import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Linking } from 'react-native'
import * as language from '@/core/language'
import { initRequestConfig } from '@/core/request'
import { createRequestConfig } from '@/core/requestSetup'
import { storage } from '@/platform/storage'
import { createMall } from '../../backend/app'
import { App } from './App'
import { storeConsent } from './launch/consent'

const initialLink = jest.spyOn(Linking, 'getInitialURL')

beforeEach(async () => {
  global.fetch = createMall().visit() as typeof fetch
  initRequestConfig(createRequestConfig({ url: 'http://mall.test' }))
  initialLink.mockResolvedValue(null)
  await storage.clearStorage()
})

test('a link that starts the app waits for consent', async () => {
  initialLink.mockResolvedValue('vorq://web-page?uri=https://other.test&title=帮助')
  const { unmount } = render(<App />)
  await screen.findByText('用户协议和隐私政策提示', {}, { timeout: 10_000 })
  expect(screen.queryByText('帮助')).toBeNull()
  unmount()

  await storeConsent()
  render(<App />)
  await screen.findByText('帮助')
})

test('a failed start can be retried', async () => {
  await storeConsent()
  jest.spyOn(console, 'error').mockImplementation(() => {})
  jest.spyOn(language, 'i18nPlugin').mockRejectedValueOnce(new Error('no language'))
  render(<App />)
  await screen.findByText('页面出错了')
  await act(async () => fireEvent.press(screen.getByText('重新加载')))
  await screen.findByRole('tab', { name: '首页' })
})
