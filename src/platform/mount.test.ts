import { reloadAppAsync } from 'expo'
import { AppRegistry } from 'react-native'
import { mount } from './mount'

jest.mock('expo', () => ({ reloadAppAsync: jest.fn() }))

test('the app reloads when Android has recreated its window, since photos could not be chosen otherwise', () => {
  jest.useFakeTimers()
  const register = jest.spyOn(AppRegistry, 'registerComponent')
  mount(
    () => null,
    () => {},
  )
  const openWindow = register.mock.calls[0]![1]
  for (const reloads of [0, 1]) {
    openWindow()
    jest.runAllTimers()
    expect(reloadAppAsync).toHaveBeenCalledTimes(reloads)
  }
})

test('an error in an event handler is reported, but does not close the app', () => {
  const log = jest.fn()
  ErrorUtils.setGlobalHandler(log)
  const report = jest.fn()
  mount(() => null, report)
  ErrorUtils.getGlobalHandler()(new Error('Unexpected'), true)
  expect(log).toHaveBeenCalledWith(new Error('Unexpected'), false)
  expect(report).toHaveBeenCalledWith(new Error('Unexpected'))
})
