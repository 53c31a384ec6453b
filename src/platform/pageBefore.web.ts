/** After a reload the client has forgotten the pages below the present one; the browser has not. */
export function goToPageBefore() {
  const { navigation } = window as { navigation?: { canGoBack?: boolean } }
  if (!navigation?.canGoBack) return false
  history.go(-1)
  return true
}
