import { View } from 'react-native'
import { boxOf, colorOf, type DrawingProps } from './drawingProps'

export function Drawing({ shapes, color, testID, ...props }: DrawingProps) {
  return (
    <View style={boxOf(props)} testID={testID} aria-hidden>
      <svg viewBox="0 0 24 24" aria-hidden strokeWidth={2} strokeLinecap="round" strokeLinejoin="round">
        {shapes.map((shape, index) => (
          <path key={index} d={shape.d} {...{ fill: 'none', [shape.solid ? 'fill' : 'stroke']: colorOf(shape, index, color) }} />
        ))}
      </svg>
    </View>
  )
}
