/** Who is signed in now, by id, null for nobody; or that a buyer has signed out himself. */
export type SessionNews = number | null | 'signedOut'

/** The client in other tabs of the same browser. An app has none. */
export const otherTabs = {
  tell(_news: SessionNews) {},
  listen(_hear: (news: SessionNews) => void) {},
}
