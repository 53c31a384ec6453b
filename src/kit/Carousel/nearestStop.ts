/** Index of the stop nearest to an offset. Halfway between two stops, the later one wins. */
export function nearestStop(stops: number[], offset: number) {
  return stops.reduce((best, stop, index) => (Math.abs(stop - offset) <= Math.abs((stops[best] ?? 0) - offset) ? index : best), 0)
}
