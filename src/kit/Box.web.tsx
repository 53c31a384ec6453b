import { StyleSheet } from 'react-native'
import type { BoxProps } from './Box'
import { browserStyle, plainBox } from './browserStyle'

/** A plain `<div>`: the touch and layout handling of View costs more than rendering it. */
export const Box = ({ children, style, testID, ...props }: BoxProps) => (
  <div {...props} {...browserStyle(styles.box$raw, style)} data-testid={testID}>
    {children}
  </div>
)

// The `$raw` suffix makes react-native-web generate one class instead of one per property.
const styles = StyleSheet.create({ box$raw: plainBox as object })
