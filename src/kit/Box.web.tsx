import { StyleSheet } from 'react-native'
import type { BoxProps } from './Box'
import { browserStyle, plainBox } from './browserStyle'

/** The browser's own element. What a View does for touches and measures takes longer than drawing it. */
export const Box = ({ children, style, testID, ...props }: BoxProps) => (
  <div {...props} {...browserStyle(styles.box$raw, style)} data-testid={testID}>
    {children}
  </div>
)

// The ending makes one class of it.
const styles = StyleSheet.create({ box$raw: plainBox as object })
