import { NativeModules } from 'react-native'
import { SessionManage, startAnalytics, trackEvent } from './analytics'

const mockEnv = { enableTrack: true }
jest.mock('./environment', () => ({ getEnvAsync: async () => mockEnv }))
let mockIds = 0
jest.mock('@/platform/uuid', () => ({ uuid: () => `id-${++mockIds}` }))

const MINUTE = 60_000
const onEvent = jest.fn()
NativeModules.MobileAnalytics = { onEvent }
startAnalytics()

beforeEach(() => {
  jest.useFakeTimers({ now: Date.UTC(2026, 0, 1) })
  SessionManage.updateSessionId()
  onEvent.mockClear()
})
afterEach(() => jest.useRealTimers())

test('a session ends after an hour without activity', () => {
  const { sessionId } = SessionManage
  for (const [minutes, same] of [
    [59, true],
    [59, true],
    [60, false],
  ] as const) {
    jest.setSystemTime(Date.now() + minutes * MINUTE)
    expect(SessionManage.checkEffective()).toBe(same)
    SessionManage.updateSessionId()
    expect(SessionManage.sessionId === sessionId).toBe(same)
  }
  SessionManage.clear()
  expect(SessionManage.checkEffective()).toBe(false)
})

test('an event belongs to the session that it ends, and its own arguments take precedence', async () => {
  const { sessionId, sceneId } = SessionManage
  jest.setSystemTime(Date.now() + 61 * MINUTE)
  await trackEvent({ eventId: 'Um_Event_pageClick', args: { Um_Key_SceneID: 'own', Um_Key_GoodsID: '7' } })
  expect(onEvent).toHaveBeenCalledWith({
    eventId: 'Um_Event_pageClick',
    args: {
      Um_Key_SceneID: 'own',
      Um_Key_GoodsID: '7',
      Um_Key_SessionID: sessionId,
      Um_Key_EventTimestamp: String(Date.now()),
      Um_Key_UserID: '',
    },
  })
  expect(SessionManage.sessionId).not.toBe(sessionId)
  expect(SessionManage.sceneId).toBe(sceneId)
})

test('no events are sent if analytics is disabled, but the session is renewed', async () => {
  const { sessionId } = SessionManage
  mockEnv.enableTrack = false
  jest.setSystemTime(Date.now() + 61 * MINUTE)
  await trackEvent({ eventId: 'Um_Event_pageClick', args: {} })
  expect(onEvent).not.toHaveBeenCalled()
  expect(SessionManage.sessionId).not.toBe(sessionId)
})
