/**
 * Lets the browser's Back button close an overlay instead of leaving the page.
 * For that, the page gets a second, spare history entry after its own. Back leads from the spare entry to the page's own, where
 * the listener below either closes the topmost overlay and returns, or goes on to the previous page. Other code never sees the
 * spare entries.
 */
export function interceptBack(close: () => void) {
  openOverlays.push(close)
  if (!currentEntry?.isSpare) {
    currentEntry = { ...currentEntry, isSpare: true, place: placeOf(currentEntry) + 1 }
    pushState.call(history, currentEntry, '')
  }
  return () => void openOverlays.splice(openOverlays.indexOf(close), 1)
}

type Entry = {
  id?: string
  isSpare?: boolean
  /** Number of the app's history entries before this one. */
  place?: number
} | null
const placeOf = (entry: Entry) => entry?.place ?? 0

const openOverlays: (() => void)[] = []
const { pushState, replaceState, go } = history
let currentEntry: Entry = history.state

/** The next page replaces the spare entry. */
history.pushState = (state, title, url) => {
  const add = currentEntry?.isSpare ? replaceState : pushState
  currentEntry = { ...state, place: currentEntry?.isSpare ? placeOf(currentEntry) : placeOf(currentEntry) + 1 }
  add.call(history, currentEntry, title, url)
}

/**
 * The addresses that pages have taken while their spare entry was the current one, by page id. The page's own entry still has the
 * previous address.
 */
const newAddresses = new Map<string | undefined, string | URL>()

history.replaceState = (state, title, url) => {
  if (currentEntry?.isSpare && url) newAddresses.set(state?.id, url)
  currentEntry = { ...state, place: placeOf(currentEntry), ...(currentEntry?.isSpare && { isSpare: true }) }
  replaceState.call(history, currentEntry, title, url)
}

history.go = (steps = 0) => go.call(history, currentEntry?.isSpare && steps < 0 ? steps - 1 : steps)

// In the capture phase, before the navigation library handles the event.
window.addEventListener(
  'popstate',
  event => {
    const from = currentEntry
    currentEntry = event.state
    const address = newAddresses.get(currentEntry?.id)
    if (address && !currentEntry?.isSpare) {
      newAddresses.delete(currentEntry?.id)
      replaceState.call(history, currentEntry, '', address)
    }
    if (from?.id !== currentEntry?.id || !from?.isSpare === !currentEntry?.isSpare) return
    event.stopImmediatePropagation()
    if (currentEntry?.isSpare) openOverlays.at(-1)?.()
    else go.call(history, openOverlays.length > 0 ? 1 : -1)
  },
  true,
)
