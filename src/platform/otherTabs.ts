/** The client in other tabs of the same browser. An app has none. */
export const otherTabs = {
  tell(_userId: number | null) {},
  listen(_hear: (userId: number | null) => void) {},
}
