/** After a reload the client has forgotten the pages below the present one; the browser has not. */
export function goToPageBefore() {
  const { navigation } = window as { navigation?: { currentEntry?: { index: number } } }
  // A page on which something has floated takes two entries.
  const own = history.state?.isSpare ? 2 : 1
  if ((navigation?.currentEntry?.index ?? 0) < own) return false
  history.go(-1)
  return true
}
