import { StyleSheet } from 'react-native'

/** React Native's styles as an element of the browser takes them. */
export function browserStyle(...styles: unknown[]): { className?: string; style?: React.CSSProperties } {
  const [className, style] = (StyleSheet as unknown as (styles: unknown) => [string?, object?])(styles)
  return { className, style }
}

/** What React Native's View looks like in browsers. */
export const plainBox = {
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
}
