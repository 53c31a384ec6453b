/** After a reload, the app no longer knows the previous pages, but the browser still does. */
export function goBackInHistory() {
  const { navigation } = window as { navigation?: { currentEntry?: { index: number } } }
  const { place = 0, isSpare } = history.state ?? {}
  // Older browsers do not report the index of the current entry. `browserBack` counts the app's own entries.
  const entriesBefore = Math.max(navigation?.currentEntry?.index ?? 0, place)
  // A page that has shown an overlay has two entries.
  if (entriesBefore < (isSpare ? 2 : 1)) return false
  history.go(-1)
  return true
}
