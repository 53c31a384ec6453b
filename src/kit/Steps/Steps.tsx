import { Children, cloneElement, isValidElement, type ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { StepItem, type StepItemProps } from './StepItem'

type Props = {
  direction?: 'horizontal' | 'vertical'
  /** Index of the current step. Without it, only the steps' own statuses apply. */
  current?: number
  style?: StyleProp<ViewStyle>
  /** `Steps.Step` elements. */
  children?: ReactNode
}

/** Shows the progress through a series of steps. */
export function Steps({ direction = 'horizontal', current, style, children }: Props) {
  const steps = Children.toArray(children).filter(child => isValidElement<StepItemProps>(child))
  return (
    <View style={[style, { flexDirection: direction === 'horizontal' ? 'row' : 'column' }]}>
      {steps.map((step, index) => {
        const next = steps[index + 1]
        const isAhead = current !== undefined && index >= current
        return cloneElement(step, {
          direction,
          current,
          index,
          length: steps.length,
          nextStatus: next && (isAhead ? 'wait' : next.props.status),
        })
      })}
    </View>
  )
}

Steps.Step = StepItem
