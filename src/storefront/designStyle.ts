import type { ViewStyle } from 'react-native'
import { isNative } from '@/platform/flags'
import { deviceWidth } from '@/vocabulary/screen'
import type { DesignStyles } from './designTypes'

/** The styles that the page designer saves as texts ("12px"), for React Native. */
export function toStyle(styles: DesignStyles = {}): ViewStyle {
  return Object.fromEntries(
    Object.entries(styles).flatMap(([key, value]) => {
      if (typeof value !== 'string') return [[key, value]]
      if (key === 'transform' && isNative) {
        const transform = convertTransformStyles(value)
        return transform ? [[key, transform]] : []
      }
      return [[key, LENGTH.test(key) ? toLength(value) : value]]
    }),
  )
}

/** The number in a length such as "12px"; "auto" counts as 0. */
export const toLength = (value: string | number = 0) => (typeof value === 'number' ? value : Number.parseFloat(value) || 0)

/** The room a widget has on the screen between its own side margins. */
export const contentWidth = (styles: DesignStyles = {}) =>
  deviceWidth - toLength(styles.marginLeft) - toLength(styles.marginRight)

const LENGTH = /^(margin|padding|(max|min)?(height|width)|top|right|bottom|left|fontSize|lineHeight)|(Radius|Width|Height)$/i

/** A CSS transform as React Native takes it; what it would refuse is left out. */
export function convertTransformStyles(text: string) {
  const entries = [...text.matchAll(/([a-z]+)(3d)?\(([^()]*)\)/gi)].flatMap(([, name = '', is3d, list = '']) => {
    const values = list.split(',').map(value => value.trim())
    const convert = (value: string) => (/^(rotate|skew)/.test(name) ? value : toLength(value))
    if (values.length === 1 && PLAIN.test(name)) return [{ [name]: convert(list.trim()) }]
    // Depth has no meaning on a flat page.
    if (is3d && name === 'rotate') return []
    const axes = values.length === 1 && name !== 'scale' ? ['X'] : ['X', 'Y']
    return AXES.test(name) ? axes.map((axis, index) => ({ [name + axis]: convert(values[index] ?? '0') })) : []
  })
  return entries.length ? entries : undefined
}

const PLAIN = /^(rotate[XYZ]?|scale[XY]?|translate[XY]|skew[XY]|perspective)$/
const AXES = /^(translate|scale|skew)$/
