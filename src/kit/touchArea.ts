export type Side = 'top' | 'right' | 'bottom' | 'left'
/** For elements that may have another pressable on any side. */
export const allSides: readonly Side[] = ['top', 'right', 'bottom', 'left']

/** Minimum size of a touch target. `index.html` repeats it for browsers. */
export const MIN_TOUCH_SIZE = 40

/** Distributes the missing size among the sides: none towards a neighbour, all of it to the opposite side. */
export const hitSlopShares = (neighbours: readonly Side[] = []) => {
  const share = (side: Side, opposite: Side) => (neighbours.includes(side) ? 0 : neighbours.includes(opposite) ? 1 : 0.5)
  return {
    top: share('top', 'bottom'),
    right: share('right', 'left'),
    bottom: share('bottom', 'top'),
    left: share('left', 'right'),
  }
}
