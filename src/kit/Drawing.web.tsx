import { browserStyle } from './browserStyle'
import { boxOf, colorOf, type DrawingProps } from './drawingProps'

export function Drawing({ shapes, canvas, color, testID, ...props }: DrawingProps) {
  return (
    <svg
      viewBox={`0 0 ${(canvas ?? [24, 24]).join(' ')}`}
      preserveAspectRatio={canvas && 'none'}
      aria-hidden
      data-testid={testID}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
      {...browserStyle(rigid, boxOf(props))}
    >
      {shapes.map((shape, index) => {
        const paint = colorOf(shape, index, color)
        return <path key={index} d={shape.d} fill={shape.solid ? paint : 'none'} stroke={shape.solid ? undefined : paint} />
      })}
    </svg>
  )
}

/** Keeps the icon's size in a narrow row, as on phones. */
const rigid = { flexShrink: 0 }
