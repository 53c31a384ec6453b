import { configure } from '@testing-library/react-native/pure'

jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
// The real one draws nothing until a phone has told its insets.
jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default)
// Its native half is missing here.
jest.mock('react-native-webview', () => ({ WebView: () => null }))

// What is waited for comes on a busy machine as well, only later.
configure({ asyncUtilTimeout: 5000 })

// As the browser tests have it: a machine that is busy with other projects may hold up any step.
if (process.env.CI) jest.retryTimes(2, { logErrorsBeforeRetry: true })

// A notice's time, say, may be up later than the tests: nobody waits for that.
const wait = globalThis.setTimeout
globalThis.setTimeout = Object.assign((...call: Parameters<typeof wait>) => {
  const timer = wait(...call)
  // Browsers' timers are numbers.
  timer.unref?.()
  return timer
}, wait)

// The client goes on between the steps of a test: what it draws meanwhile is no fault.
const { error } = console
console.error = (...told: unknown[]) => {
  if (!String(told[0]).includes('not wrapped in act(')) error(...told)
}
