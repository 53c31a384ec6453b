/** The position of the stop next to an offset; halfway counts as the later one. */
export function nearestStop(stops: number[], offset: number) {
  return stops.reduce((best, stop, index) => (Math.abs(stop - offset) <= Math.abs((stops[best] ?? 0) - offset) ? index : best), 0)
}
