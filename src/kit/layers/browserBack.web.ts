/**
 * Lets the browser's Back button close an overlay instead of leaving the page.
 * For that, the page gets a second, spare history entry after its own. Back leads from the spare entry to the page's own, where
 * the listener below either closes the topmost overlay and returns, or goes on to the previous page. Other code never sees the
 * spare entries.
 */
export function holdBack(close: () => void) {
  open.push(close)
  if (!here?.isSpare) {
    here = { ...here, isSpare: true, place: placeOf(here) + 1 }
    pushState.call(history, here, '')
  }
  return () => void open.splice(open.indexOf(close), 1)
}

type Entry = {
  id?: string
  isSpare?: boolean
  /** Number of the app's history entries before this one. */
  place?: number
} | null
const placeOf = (entry: Entry) => entry?.place ?? 0

const open: (() => void)[] = []
const { pushState, replaceState, go } = history
let here: Entry = history.state

/** The next page replaces the spare entry. */
history.pushState = (state, title, url) => {
  const add = here?.isSpare ? replaceState : pushState
  here = { ...state, place: here?.isSpare ? placeOf(here) : placeOf(here) + 1 }
  add.call(history, here, title, url)
}

/**
 * The addresses that pages have taken while their spare entry was the current one, by page id. The page's own entry still has the
 * previous address.
 */
const newAddresses = new Map<string | undefined, string | URL>()

history.replaceState = (state, title, url) => {
  if (here?.isSpare && url) newAddresses.set(state?.id, url)
  here = { ...state, place: placeOf(here), ...(here?.isSpare && { isSpare: true }) }
  replaceState.call(history, here, title, url)
}

history.go = (steps = 0) => go.call(history, here?.isSpare && steps < 0 ? steps - 1 : steps)

// In the capture phase, before the navigation library handles the event.
window.addEventListener(
  'popstate',
  event => {
    const from = here
    here = event.state
    const address = newAddresses.get(here?.id)
    if (address && !here?.isSpare) {
      newAddresses.delete(here?.id)
      replaceState.call(history, here, '', address)
    }
    if (from?.id !== here?.id || !from?.isSpare === !here?.isSpare) return
    event.stopImmediatePropagation()
    if (here?.isSpare) open.at(-1)?.()
    else go.call(history, open.length > 0 ? 1 : -1)
  },
  true,
)
