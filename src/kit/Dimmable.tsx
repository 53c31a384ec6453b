import { View, type ViewProps } from 'react-native'

/** Dims its content for a moment, such as amounts that are being recomputed. */
export const Dimmable = ({ isDimmed, style, ...props }: ViewProps & { isDimmed?: boolean }) => (
  // Views that only have a layout get no native view, unless they are transparent. Switching between the two would move all
  // native views inside.
  <View {...props} collapsable={false} style={[style, isDimmed && dimmed]} />
)

const dimmed = { opacity: 0.4 }
