import { StyleSheet } from 'react-native'
import type { BoxProps } from './Box'
import { browserStyle } from './browserStyle'

/** The browser's own element. What a View does for touches and measures takes longer than drawing it. */
export const Box = ({ children, style, testID, ...props }: BoxProps) => (
  <div {...props} {...browserStyle(styles.box$raw, style)} data-testid={testID}>
    {children}
  </div>
)

// As React Native's View looks in browsers. The ending makes one class of it.
const styles = StyleSheet.create({
  box$raw: {
    alignContent: 'flex-start',
    alignItems: 'stretch',
    backgroundColor: 'transparent',
    border: '0 solid black',
    boxSizing: 'border-box',
    display: 'flex',
    flexBasis: 'auto',
    flexDirection: 'column',
    flexShrink: 0,
    minHeight: 0,
    minWidth: 0,
    position: 'relative',
    zIndex: 0,
  } as object,
})
