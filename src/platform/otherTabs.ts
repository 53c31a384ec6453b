/** The id of the user who is signed in now, null for a guest, or "signedOut" if the user has signed out. */
export type SessionChange = number | null | 'signedOut'

/** Tells other tabs of the browser about the session. Apps have no other tabs. */
export const otherTabs = {
  tell(_news: SessionChange) {},
  listen(_hear: (news: SessionChange) => void) {},
}
