import { flushSync } from 'react-dom'
import { afterDrawing } from '@/platform/afterDrawing'

type Turn = {
  draw: () => void
  /** What is drawn into it. What is in view goes first, from its top: nothing that can be read is pushed away by what follows. */
  box?: Element
}

const waiting = new Set<Turn>()
let isRunning = false

/**
 * Draws something when the finger that scrolls can spare the time: as much as fits into a frame, but at least one thing in each.
 * What it gives back calls it off.
 */
export function drawInTurn(turn: Turn) {
  waiting.add(turn)
  if (!isRunning) afterDrawing(drawNext)
  isRunning = true
  return () => void waiting.delete(turn)
}

function drawNext() {
  const end = performance.now() + TIME
  const awayOf = ({ box }: Turn) => {
    const { top = 0, bottom = 1 } = box?.getBoundingClientRect() ?? {}
    return bottom > 0 ? top : innerHeight - bottom
  }
  const turns = [...waiting].map(turn => ({ turn, away: awayOf(turn) })).sort((a, b) => a.away - b.away)
  try {
    for (const { turn } of turns) {
      waiting.delete(turn)
      flushSync(turn.draw)
      if (performance.now() > end) break
    }
  } finally {
    // Whatever fails, the others have their turn.
    isRunning = waiting.size > 0
    if (isRunning) afterDrawing(drawNext)
  }
}

/** Milliseconds. */
const TIME = 3
