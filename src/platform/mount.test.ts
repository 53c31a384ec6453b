import { reloadAppAsync } from 'expo'
import { AppRegistry } from 'react-native'
import { mount } from './mount'

jest.mock('expo', () => ({ reloadAppAsync: jest.fn() }))

test('the app reloads when Android has recreated its window, since photos could not be chosen otherwise', () => {
  jest.useFakeTimers()
  const register = jest.spyOn(AppRegistry, 'registerComponent')
  mount(() => null)
  const openWindow = register.mock.calls[0]![1]
  for (const reloads of [0, 1]) {
    openWindow()
    jest.runAllTimers()
    expect(reloadAppAsync).toHaveBeenCalledTimes(reloads)
  }
})

test('an error in an event handler does not close the app', () => {
  const report = jest.fn()
  ErrorUtils.setGlobalHandler(report)
  mount(() => null)
  ErrorUtils.getGlobalHandler()(new Error('Unexpected'), true)
  expect(report).toHaveBeenCalledWith(new Error('Unexpected'), false)
})
