import { type ComponentProps, useRef } from 'react'
import { Stepper } from '@/kit/Stepper'
import { useFollowed } from '@/kit/useFollowed'
import { boundsOf, settle } from './quantity'

type Props = Omit<
  ComponentProps<typeof Stepper>,
  'value' | 'defaultValue' | 'onChange' | 'onFocus' | 'onBlur' | 'decimalPlaces'
> & {
  value?: number
  defaultValue?: number
  /** Goods are sold in multiples of it. */
  step?: number
  /** Receives settled quantities only: after a press of plus or minus, or when the field is left. */
  onChange?: (quantity: number) => void
}

/** The quantity of a product: always a multiple of its sale step, within its limits. */
export function QuantityStepper({
  value,
  defaultValue,
  step = 1,
  min = 1,
  max = 0,
  onChange,
  style,
  inputStyle,
  ...props
}: Props) {
  const bounds = boundsOf(step, min, max)
  const given = value ?? defaultValue
  const [shown, show] = useFollowed<number | string | undefined>(
    given ? Math.max(Math.min(given, bounds.upper), Math.min(bounds.lower, bounds.upper)) : given,
  )
  /** What has been reported since the field was entered: the kit tells a corrected text twice. */
  const reported = useRef<number>(undefined)

  const commit = (quantity: number) => {
    const settled = settle(quantity, step, bounds)
    show(settled)
    reported.current = settled
    onChange?.(settled)
  }

  return (
    <Stepper
      {...props}
      value={shown}
      step={step}
      min={Math.min(bounds.lower, bounds.upper)}
      max={bounds.upper}
      decimalPlaces={6}
      style={[style, { paddingHorizontal: 2 }]}
      inputStyle={[inputStyle, { minHeight: 20 }]}
      // A text is still being typed.
      onChange={next => (typeof next === 'number' ? commit(next) : show(next))}
      onFocus={() => {
        reported.current = undefined
      }}
      onBlur={next => {
        if (settle(Number(next), step, bounds) !== reported.current) commit(Number(next))
      }}
    />
  )
}
