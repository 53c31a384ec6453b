import { nativeModule } from '@/platform/nativeModule'
import { uuid } from '@/platform/uuid'
import { commonData } from './commonData'
import { getEnvAsync } from './environment'

/** All events that the app sends. The names are defined by the analytics service, including their typos. */
export type EventName =
  /** A page gains focus. */
  | 'Um_Event_PageView'
  /** A placement-plan module or a recommendation block comes on screen. */
  | 'Um_Event_PageExposure'
  /** A product card of a recommendation comes on screen. */
  | 'Um_Event_ItemView'
  /** A tracked card, picture or announcement is tapped. */
  | 'Um_Event_pageClick'
  /** The buyer likes or dislikes a recommended product. */
  | 'Um_Event_ItemFeedBack'
  /** A search has its first results. */
  | 'Um_Event_SerachSuc'
  | 'Um_Event_addShoppingCart'
  | 'Um_Event_OrderSubmit'

export type EventArgs = Record<string, unknown>
export type AnalyticsEvent = { eventId: EventName; args: EventArgs }

/** The native analytics module. Browsers do not have one and send no events. */
type AnalyticsModule = {
  onEvent: (event: AnalyticsEvent) => void
  onPageStart: (name: string) => void
  onPageStartEvent: (page: object) => void
  onPageEnd: (name: string) => void
  onPageEndEvent: (page: object) => void
  onUserLogin: (user: unknown) => void
  onUserLogout: (user: unknown) => void
  onUserRegister: (user: unknown) => void
  onError: (error: unknown) => void
}
const service = () => (isStarted ? nativeModule<AnalyticsModule>('MobileAnalytics') : undefined)

let isStarted = false
/** Must not be called before the user has consented. */
export const startAnalytics = () => {
  isStarted = true
}

export const onPageStart = (page: string | object) =>
  typeof page === 'string' ? service()?.onPageStart(page) : service()?.onPageStartEvent(page)
export const onPageEnd = (page: string | object) =>
  typeof page === 'string' ? service()?.onPageEnd(page) : service()?.onPageEndEvent(page)
export const onUserLogin = (user?: unknown) => service()?.onUserLogin(user)
export const onUserLogout = (user?: unknown) => service()?.onUserLogout(user)
export const onUserRegister = (user?: unknown) => service()?.onUserRegister(user)
export const onError = (error: unknown) => service()?.onError(error)

/** Sends an event if analytics is enabled in this environment. Does not need to be awaited. */
export async function trackEvent({ eventId, args }: AnalyticsEvent) {
  const { enableTrack } = await getEnvAsync()
  if (enableTrack) {
    service()?.onEvent({
      eventId,
      args: {
        Um_Key_SceneID: SessionManage.sceneId,
        Um_Key_EventTimestamp: String(Date.now()),
        Um_Key_SessionID: SessionManage.sessionId,
        Um_Key_UserID: String(commonData().user?.id ?? ''),
        ...args,
      },
    })
  }
  SessionManage.updateSessionId()
}

const LIFETIME = 60 * 60 * 1000

/** The last tapped element. Orders report which card they started from. */
type TrackedElement = { Um_Key_ComponentType?: string; Um_Key_ElementInfo?: string }

/** An analytics session. It ends after an hour without a response from the server or an event. */
export const SessionManage = {
  sessionId: '',
  expireTime: 0,
  /** Identifies one visit to one page. */
  sceneId: uuid(),
  element: {} as TrackedElement,

  checkEffective() {
    return !!this.sessionId && this.expireTime > Date.now()
  },
  getExpireTime: () => Date.now() + LIFETIME,
  updateSessionId() {
    if (!this.checkEffective()) this.sessionId = uuid()
    this.expireTime = this.getExpireTime()
  },
  /** The next response or event starts a new session. */
  clear() {
    this.sessionId = ''
  },
  updateSceneId() {
    this.sceneId = uuid()
  },
  updateElement(element: TrackedElement = {}) {
    if (Object.keys(element).length) this.element = { ...element }
  },
  clearElement() {
    this.element = {}
  },
}
SessionManage.updateSessionId()
