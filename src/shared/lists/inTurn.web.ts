import { flushSync } from 'react-dom'
import { afterDrawing } from '@/platform/afterDrawing'

type Turn = {
  draw: () => void
  /** What is drawn into it: what is nearest to the eye goes first. */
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
  const middle = innerHeight / 2
  const awayOf = ({ box }: Turn) => (box ? Math.abs(box.getBoundingClientRect().top - middle) : 0)
  const turns = [...waiting].map(turn => ({ turn, away: awayOf(turn) })).sort((a, b) => a.away - b.away)
  for (const { turn } of turns) {
    waiting.delete(turn)
    flushSync(turn.draw)
    if (performance.now() > end) break
  }
  isRunning = waiting.size > 0
  if (isRunning) afterDrawing(drawNext)
}

/** Milliseconds. */
const TIME = 3
