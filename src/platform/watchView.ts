import { Dimensions, type View } from 'react-native'

type Watched = { view: View; onSeen: (time: number) => void }

const watched = new Set<Watched>()
let timer: ReturnType<typeof setInterval> | undefined

/** Calls `onSeen` once, when the top edge of the view has entered the window. Returns a function that stops watching. */
export function watchView(view: View, onSeen: (time: number) => void) {
  const entry = { view, onSeen }
  watched.add(entry)
  timer ??= setInterval(measureAll, 500)
  return () => stop(entry)
}

function measureAll() {
  for (const entry of watched) {
    entry.view.measureInWindow((_x, y) => {
      if (!watched.has(entry) || !(y > 0 && y < Dimensions.get('window').height)) return
      stop(entry)
      entry.onSeen(Date.now())
    })
  }
}

function stop(entry: Watched) {
  watched.delete(entry)
  if (watched.size) return
  clearInterval(timer)
  timer = undefined
}
