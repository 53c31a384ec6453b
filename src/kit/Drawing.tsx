import { View } from 'react-native'
import type * as Shapes from 'react-native-svg'
import { boxOf, colorOf, type DrawingProps } from './drawingProps'

// Imported from their own files: the package's index also loads every other shape and filter, which delays the first page.
const Path: typeof Shapes.Path = require('react-native-svg/src/elements/Path').default
const Svg: typeof Shapes.Svg = require('react-native-svg/src/elements/Svg').default

/** A few SVG paths in a 24 x 24 view box. Hidden from screen readers: the control around it carries the label. */
export function Drawing({ shapes, canvas, color, testID, ...props }: DrawingProps) {
  return (
    <View style={boxOf(props)} testID={testID} aria-hidden>
      <Svg viewBox={`0 0 ${(canvas ?? [24, 24]).join(' ')}`} preserveAspectRatio={canvas && 'none'} width="100%" height="100%">
        {shapes.map((shape, index) => (
          <Path
            key={index}
            d={shape.d}
            fill={shape.solid ? colorOf(shape, index, color) : 'none'}
            stroke={shape.solid ? 'none' : colorOf(shape, index, color)}
            strokeWidth={2}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        ))}
      </Svg>
    </View>
  )
}
