/** After a reload the client has forgotten the pages below the present one; the browser has not. */
export function goToPageBefore() {
  const { navigation } = window as { navigation?: { currentEntry?: { index: number } } }
  const { place = 0, isSpare } = history.state ?? {}
  // Older browsers do not count the entries that lie before this one: `browserBack` counts the client's own.
  const entriesBefore = Math.max(navigation?.currentEntry?.index ?? 0, place)
  // A page on which something has floated takes two entries.
  if (entriesBefore < (isSpare ? 2 : 1)) return false
  history.go(-1)
  return true
}
