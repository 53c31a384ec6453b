import type { ViewStyle } from 'react-native'
import { isNative } from '@/platform/flags'
import type { DesignStyles } from './designTypes'

/** The styles that the page designer saves as texts ("12px"), as React Native takes them. */
export function toStyle(styles: DesignStyles = {}): ViewStyle {
  const style: Record<string, unknown> = {}
  for (const [key, value] of Object.entries(styles)) {
    if (key === 'transform' && isNative) style[key] = toTransform(String(value))
    else style[key] = LENGTH.test(key) ? toLength(value) : value
  }
  return style
}

/** The number in a length such as "12px"; "auto" counts as 0. */
export const toLength = (value: string | number = 0) => (typeof value === 'number' ? value : Number.parseFloat(value) || 0)

/** The room a widget has on the screen between its own side margins. */
export const contentWidth = (screen: number, styles: DesignStyles = {}) =>
  screen - toLength(styles.marginLeft) - toLength(styles.marginRight)

/** A CSS transform as phones take it. What they would refuse, or what needs depth, is left out. */
export function toTransform(text: string) {
  const steps = [...text.matchAll(/([a-zA-Z]+)(?:3d)?\(([^()]+)\)/g)].flatMap(([, name = '', list = '']) => {
    const values = list.split(',').map(value => (ANGLED.test(name) ? value.trim() : toLength(value.trim())))
    if (values.length === 1 && WHOLE.test(name)) return [{ [name]: values[0] }]
    if (!SPLIT.test(name)) return []
    return values.slice(0, 2).map((value, index) => ({ [name + (index ? 'Y' : 'X')]: value }))
  })
  return steps.length ? steps : undefined
}

const LENGTH =
  /^((margin|padding)\w*|((max|min)(Height|Width))|height|width|top|right|bottom|left|fontSize|lineHeight|border\w*(Radius|Width)|(textS|s)hadowRadius)$/
const ANGLED = /^(rotate|skew)/
const WHOLE = /^(rotate[XYZ]?|scale[XY]?|translate[XY]|skew[XY])$/
const SPLIT = /^(translate|scale|skew)$/
