import { View } from 'react-native'
import type * as Shapes from 'react-native-svg'
import { boxOf, colorOf, type DrawingProps } from './drawingProps'

// By their own files: the package's index loads all its shapes and filters, and the first page waits for them.
const Path: typeof Shapes.Path = require('react-native-svg/src/elements/Path').default
const Svg: typeof Shapes.Svg = require('react-native-svg/src/elements/Svg').default

/** A few paths on a canvas of 24 by 24. It only decorates: what it stands for is said by the control it is in. */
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
