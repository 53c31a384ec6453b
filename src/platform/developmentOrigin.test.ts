import { NativeModules } from 'react-native'

test('in development, a phone finds the backend on the computer that served its bundle', () => {
  const scriptURL = 'http://192.168.1.7:8081/index.bundle?platform=ios'
  NativeModules.SourceCode = { getConstants: () => ({ scriptURL }) }
  expect(require('./developmentOrigin').developmentOrigin).toBe('http://192.168.1.7:8081')
})
