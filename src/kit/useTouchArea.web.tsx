import { type LayoutChangeEvent, StyleSheet } from 'react-native'
import { Box } from './Box'
import { FINGER, type Side, shares } from './touchArea'

/** Browsers know no `hitSlop`: an empty layer under the content widens the button in its place. */
export function useTouchArea(neighbours?: readonly Side[], onLayout?: (event: LayoutChangeEvent) => void) {
  return { props: onLayout && { onLayout }, margin: <Box style={neighbours ? around(neighbours) : evenly} /> }
}

const around = (neighbours?: readonly Side[]) => {
  const edges = Object.entries(shares(neighbours)).map(([side, share]) => [
    side,
    `min(0px, ${share * 100}% - ${share * FINGER}px)`,
  ])
  return { position: 'absolute', zIndex: -1, ...Object.fromEntries(edges) } as const
}
const { evenly } = StyleSheet.create({ evenly: around() })
