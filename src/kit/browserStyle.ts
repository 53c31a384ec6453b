import { StyleSheet } from 'react-native'

/** React Native's styles as an element of the browser takes them. */
export function browserStyle(...styles: unknown[]): { className?: string; style?: React.CSSProperties } {
  const [className, style] = (StyleSheet as unknown as (styles: unknown) => [string?, object?])(styles)
  return { className, style }
}
