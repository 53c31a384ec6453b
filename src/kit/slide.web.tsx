import { View, type ViewProps } from 'react-native'

/** Uses CSS transitions, so that forms do not load the animation library. */
export const Sliding = ({ style, ...props }: ViewProps) => <View {...props} style={[style, sliding]} />

export const useSlide =
  (isOn: boolean) =>
  <Value,>(off: Value, on: Value) =>
    isOn ? on : off

const sliding: object = { transitionProperty: 'background-color, transform', transitionDuration: '200ms' }
