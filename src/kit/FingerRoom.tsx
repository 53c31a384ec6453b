import { StyleSheet } from 'react-native'
import { Box } from './Box'
import { FINGER, type Side, shares } from './touchArea'

/** Browsers know no `hitSlop`: an empty layer under the content widens a small button in its place. */
export const FingerRoom = ({ neighbours }: { neighbours?: readonly Side[] }) => (
  <Box style={neighbours ? around(neighbours) : evenly} />
)

const around = (neighbours?: readonly Side[]) => {
  const edges = Object.entries(shares(neighbours)).map(([side, share]) => [
    side,
    `min(0px, ${share * 100}% - ${share * FINGER}px)`,
  ])
  return { position: 'absolute', zIndex: -1, ...Object.fromEntries(edges) } as const
}
const { evenly } = StyleSheet.create({ evenly: around() })
