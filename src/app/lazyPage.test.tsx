import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { lazyPage } from './lazyPage'

// The test renders the page outside a navigation container.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}))

test.each([
  ['whose code does not load', true],
  ['that fails to render', false],
])('a page %s shows an error, leaves the rest of the app working, and can be retried', async (_, isCodeMissing) => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  let isBroken = true
  const Orders = () => {
    if (isBroken) throw new Error('unexpected answer')
    return <Text>我的订单</Text>
  }
  const Page = lazyPage(async () => {
    if (isBroken && isCodeMissing) throw new Error('offline')
    return { default: Orders }
  })
  render(
    <>
      <Page />
      <Text>首页</Text>
    </>,
  )
  expect(await screen.findByText('页面出错了')).toBeTruthy()
  expect(screen.getByText('首页')).toBeTruthy()

  isBroken = false
  await act(async () => fireEvent.press(screen.getByText('重新加载')))
  expect(screen.getByText('我的订单')).toBeTruthy()
})
