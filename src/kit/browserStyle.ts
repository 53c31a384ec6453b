import { StyleSheet } from 'react-native'

/** Converts React Native styles to the `className` and `style` of a DOM element. */
export function browserStyle(...styles: unknown[]): { className?: string; style?: React.CSSProperties } {
  const [className, style] = (StyleSheet as unknown as (styles: unknown) => [string?, object?])(styles)
  return { className, style }
}

/** The default styles of react-native-web's View. */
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
