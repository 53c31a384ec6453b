export type Side = 'top' | 'right' | 'bottom' | 'left'
/** For what a design has laid out: anything may stand beside it. */
export const allAround: readonly Side[] = ['top', 'right', 'bottom', 'left']

/** A finger needs this much; browsers read it in `index.html`. */
export const FINGER = 40

/** The part of what is missing that is added at each side: all of it opposite a neighbour, none towards one. */
export const shares = (neighbours: readonly Side[] = []) => {
  const share = (side: Side, opposite: Side) => (neighbours.includes(side) ? 0 : neighbours.includes(opposite) ? 1 : 0.5)
  return {
    top: share('top', 'bottom'),
    right: share('right', 'left'),
    bottom: share('bottom', 'top'),
    left: share('left', 'right'),
  }
}
