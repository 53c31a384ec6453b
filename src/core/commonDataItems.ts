import { isIOS, isNative } from '@/platform/flags'
import { type CommonDataItem, isGuest, type User } from './commonData'
import type { PageName } from './pages'
import { contentOf, type Envelope } from './parseResponse'

type UserIdentity = { roleList?: string[]; entity?: { entityId?: number; entityName?: string }; isSubAccount?: boolean }
type TradeSetting = { isEnableAutoAcceptTradeOrder?: boolean }
export type VersionNotice = {
  id?: number
  updatedVersion?: string
  forceUpdatedVersion?: string
  forcedUpdate?: boolean
  describe?: string
  officialLink?: string
  downloadLink?: string
}
type Identity = { roleType?: string[]; entityRoleList?: { entity?: UserIdentity['entity'] }[]; isSubAccount?: boolean }

declare module './commonData' {
  interface CommonDataEntries {
    /** The trade control settings. */
    setting: TradeSetting
    userIdentity: UserIdentity
    /** The user's role codes; the role predicates look at the first. Undefined until they are known, see `requireRoles`. */
    role: string[]
    cartCount: number
    appUpdate: VersionNotice
    /** Hot search words and the word shown in an empty search bar. */
    searchCommonWords: { hotWords: string[]; defaultWord: string }
  }
}

const launchRoutes: PageName[] = ['Guide', 'Privacy', 'Advertisement']
export const userRoutes: PageName[] = ['Auth', 'Activity', ...launchRoutes]

export const commonDataItems = [
  entry({
    name: 'setting',
    isPersonal: true,
    url: '/api/orvane/func/domain_trade2b_QuerySettingTradeControlSettingBuiltInFunc',
    options: { method: 'POST', data: [{}], preventToLogin: true },
    excludeRoute: launchRoutes,
    canWait: true,
    handleData: (payload?: TradeSetting) => payload ?? {},
    onError: () => ({}),
  }),
  entry({
    name: 'user',
    url: '/api/user/web/current-user',
    options: { preventToLogin: true, ignoreConvertData: true },
    excludeRoute: userRoutes,
    // A response without data means a guest. No response leaves the entry unchanged.
    handleData: (answer?: { data?: User }) => answer && (answer.data ?? {}),
    onError: () => ({}),
  }),
  entry({
    name: 'userIdentity',
    isPersonal: true,
    url: '/api/orvane/flow/partner2b_QueryUserIdentityFlow',
    options: { method: 'POST', data: [{}], preventToLogin: true, ignoreConvertData: true },
    excludeRoute: userRoutes,
    // An envelope without content means that the user has no role. No envelope leaves the entry unchanged.
    handleData: (answer?: Envelope<Identity>) => {
      if (!answer) return undefined
      const { roleType = [], entityRoleList, isSubAccount = false } = contentOf(answer) ?? {}
      return { roleList: roleType, entity: entityRoleList?.[0]?.entity ?? {}, isSubAccount }
    },
    // Only a guest is certain to have no role.
    onError: () => (isGuest() ? { roleList: [] } : undefined),
  }),
  entry({ name: 'role', from: ({ userIdentity }) => userIdentity?.roleList }),
  entry({
    name: 'cartCount',
    isPersonal: true,
    url: '/api/orvane/flow/domain_trade2b_QueryCartLineCountFlow',
    options: { method: 'POST', data: [], preventToLogin: true },
    handleData: (payload?: { value?: number }) => payload?.value ?? 0,
    onError: () => 0,
  }),
  entry({
    name: 'appUpdate',
    url: '/api/orvane/func/cms2b_AnonymousQueryCmsVersionUpdateBOFunc',
    options: { method: 'POST', data: [{ client: isNative ? (isIOS ? 'IOS' : 'Android') : undefined, channel: 'appstore' }] },
    includeRoute: ['Home'],
    handleData: (payload?: VersionNotice) => payload ?? {},
  }),
  entry({ name: 'searchCommonWords', initialData: { hotWords: [], defaultWord: '' } }),
  entry({ name: 'session', initialData: 0 }),
  entry({ name: 'routeController', initialData: { showAuth: true } }),
  entry({ name: 'autoPosition' }),
]

/** Checks a row of the table against the type of its entry. */
export function entry<Name extends CommonDataItem['name']>(item: CommonDataItem<Name>) {
  return item as CommonDataItem
}
