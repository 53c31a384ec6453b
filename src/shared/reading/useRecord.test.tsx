import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { useRecord } from './useRecord'

test('ignores a response from before the user was on another page', async () => {
  const listeners: Record<string, () => void> = {}
  const navigation = {
    isFocused: () => true,
    addListener: (event: string, run: () => void) => {
      listeners[event] = run
    },
  } as unknown as NavigationProp<ParamListBase>
  const wrapper = ({ children }: { children: ReactNode }) => <NavigationContext value={navigation}>{children}</NavigationContext>
  const responses: ((state: string) => void)[] = []
  const getData = () => new Promise<string>(resolve => responses.push(resolve))
  const { result } = renderHook(() => useRecord({ getData, first: 'unpaid', isOnShow: true }), { wrapper })
  act(() => {
    listeners.blur?.()
    listeners.focus?.()
  })
  await act(async () => {
    responses[0]?.('unpaid')
    responses[1]?.('paid')
  })
  expect(result.current.data).toBe('paid')
})
