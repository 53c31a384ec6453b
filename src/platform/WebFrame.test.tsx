import { act, render, screen, waitFor } from '@testing-library/react-native'
import { useEffect } from 'react'
import { WebFrame } from './WebFrame'

const mockView = jest.fn()
const mockMount = jest.fn()
const mockEffect = useEffect
jest.mock('react-native-webview', () => ({
  WebView: (props: object) => {
    mockView(props)
    mockEffect(mockMount, [])
    return null
  },
}))

test('only http(s) URLs are loaded, also for links inside the page', async () => {
  render(<WebFrame uri="file:///data/mall" />)
  expect(screen.toJSON()).toBeNull()
  render(<WebFrame uri="https://other.test" />)
  await waitFor(() => expect(mockView).toHaveBeenCalledTimes(1))
  const { onShouldStartLoadWithRequest: mayLoad } = mockView.mock.calls[0][0]
  expect(
    ['http://a.test', 'HTTPS://a.test', 'weixin://pay', 'file:///data', 'about:blank'].map(url =>
      [true, false].map(isTopFrame => mayLoad({ url, isTopFrame })),
    ),
  ).toEqual([
    [true, true],
    [true, true],
    [false, false],
    [false, false],
    [false, true],
  ])
})

test('a web view that the system has ended is replaced, unless it ends again at once', async () => {
  mockMount.mockClear()
  render(<WebFrame uri="https://other.test" />)
  await waitFor(() => expect(mockMount).toHaveBeenCalledTimes(1))
  for (let end = 0; end < 3; end++) act(mockView.mock.lastCall[0].onRenderProcessGone)
  expect(mockMount).toHaveBeenCalledTimes(2)
})
