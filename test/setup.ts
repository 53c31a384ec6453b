import { configure } from '@testing-library/react-native/pure'

jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
// The real provider renders nothing until it has received the insets.
jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default)
// Its native module is not available here.
jest.mock('react-native-webview', () => ({ WebView: () => null }))

// Slow machines need more time.
configure({ asyncUtilTimeout: 5000 })

// Retry like the browser tests, because CI machines may stall.
if (process.env.CI) jest.retryTimes(2, { logErrorsBeforeRetry: true })

// Timers, such as those of toasts, must not keep the test process running.
const wait = globalThis.setTimeout
globalThis.setTimeout = Object.assign((...call: Parameters<typeof wait>) => {
  const timer = wait(...call)
  // In jsdom timers are numbers.
  timer.unref?.()
  return timer
}, wait)

// The client also renders between the steps of a test, so `act` warnings are expected.
const { error } = console
console.error = (...told: unknown[]) => {
  if (!String(told[0]).includes('not wrapped in act(')) error(...told)
}
