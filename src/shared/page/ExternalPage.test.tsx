import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { BackHandler } from 'react-native'
import type { WebFrameProps } from '@/platform/WebFrame'
import { ExternalPage } from './ExternalPage'

let mockFrame: WebFrameProps
const mockGoBack = jest.fn()
jest.mock('@/platform/WebFrame', () => ({
  WebFrame(props: WebFrameProps) {
    mockFrame = props
    if (typeof props.ref === 'object' && props.ref) props.ref.current = { goBack: mockGoBack }
    return null
  },
}))

const Stack = createNativeStackNavigator()
const open = (props: ComponentProps<typeof ExternalPage>) =>
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="WebPage">{() => <ExternalPage {...props} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  )
const report = (state: object) =>
  act(() => mockFrame.onNavigationStateChange?.({ url: 'https://other.test/2', loading: false, canGoBack: false, ...state }))

test('the header shows the host, a given title, or the title of the embedded page', () => {
  // Text before the "@" is not part of the host.
  open({ uri: 'https://mall.test:81@other.test/' })
  expect(screen.getByRole('header')).toHaveTextContent('other.test')

  open({ uri: 'https://other.test', title: '物流信息' })
  report({ title: '轨迹' })
  expect(mockFrame.uri).toBe('https://other.test')
  expect(screen.getByText('物流信息')).toBeTruthy()

  open({ uri: 'https://other.test', options: { usePageTitle: true } })
  report({ title: '轨迹' })
  report({ title: '' })
  expect(screen.getByText('轨迹')).toBeTruthy()
})

test('the back key navigates inside the embedded page only with `handleBackPress`', () => {
  const handlers: Parameters<typeof BackHandler.addEventListener>[1][] = []
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
    handlers.push(handler)
    return { remove: () => handlers.splice(handlers.indexOf(handler), 1) }
  })
  const press = () => [...handlers].reverse().some(handler => handler({ type: 'hardwareBackPress', timeStamp: 0 }))

  open({ uri: 'https://other.test' }).unmount()
  open({ uri: 'https://other.test', options: { handleBackPress: true } })
  report({ canGoBack: true })
  expect(press()).toBe(true)
  expect(mockGoBack).toHaveBeenCalledTimes(1)
  report({ canGoBack: false })
  press()
  expect(mockGoBack).toHaveBeenCalledTimes(1)
})
