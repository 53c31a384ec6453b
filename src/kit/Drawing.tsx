import { View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { boxOf, colorOf, type DrawingProps } from './drawingProps'

/** A few paths on a canvas of 24 by 24. It only decorates: what it stands for is said by the control it is in. */
export function Drawing({ shapes, color, testID, ...props }: DrawingProps) {
  return (
    <View style={boxOf(props)} testID={testID} aria-hidden>
      <Svg viewBox="0 0 24 24" width="100%" height="100%">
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
