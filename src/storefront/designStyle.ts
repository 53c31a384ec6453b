import type { ViewStyle } from 'react-native'
import { isNative } from '@/platform/flags'
import type { DesignStyles } from './designTypes'

/** Converts the page designer's styles to React Native. Lengths such as "12px" become numbers. */
export function toStyle(styles: DesignStyles = {}): ViewStyle {
  const style: Record<string, unknown> = {}
  for (const [key, value] of Object.entries(styles)) {
    if (key === 'transform' && isNative) style[key] = toTransform(String(value))
    else style[key] = LENGTH.test(key) ? toLength(value) : value
  }
  return style
}

/** Parses a length such as "12px"; "auto" becomes 0. */
export const toLength = (value: string | number = 0) => (typeof value === 'number' ? value : Number.parseFloat(value) || 0)

/** The screen width minus the widget's horizontal margins. */
export const contentWidth = (screen: number, styles: DesignStyles = {}) =>
  screen - toLength(styles.marginLeft) - toLength(styles.marginRight)

/** Converts a CSS transform for phones. Omits 3D and unsupported functions. */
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
