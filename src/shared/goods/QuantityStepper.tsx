import { type ComponentProps, useState } from 'react'
import { Stepper } from '@/kit/Stepper'
import { Toast } from '@/kit/Toast'
import { alignQuantity, strictOrderLimits } from '@/vocabulary/itemArithmetic'

type Props = Omit<
  ComponentProps<typeof Stepper>,
  | 'value'
  | 'defaultValue'
  | 'onChange'
  | 'onType'
  | 'onFocus'
  | 'onBlur'
  | 'decimalPlaces'
  | 'addValue'
  | 'subValue'
  | 'settleText'
> & {
  value?: number
  defaultValue?: number
  /** Goods are sold in multiples of this. */
  step?: number
  /** The unit in messages about a corrected quantity: "最多可买134片". */
  unit?: string
  /** Replaces "买" in these messages: "最多可提134片". */
  verb?: string
  /** Called with valid quantities only, after plus or minus is pressed or the field loses focus. */
  onChange?: (quantity: number) => void
  /**
   * Also calls `onChange` while typing, with 0 for an empty field, because pressing a form's button may not blur the field first.
   * The field then stays empty, and the form has to ask for the quantity.
   */
  isPrompt?: boolean
}

/** A quantity input that only accepts multiples of the sale step within the limits. */
export function QuantityStepper({
  value,
  defaultValue,
  step = 1,
  min = 1,
  max = 0,
  unit = '',
  verb,
  onChange,
  isPrompt = false,
  style,
  inputStyle,
  ...props
}: Props) {
  const limits = strictOrderLimits(step, min, max)
  const upper = limits.max
  const lower = Math.min(limits.min, upper)
  const given = value ?? defaultValue
  // A quantity below the minimum stays visible, because that is what would be ordered.
  const shown = given && Math.min(given, upper)
  /**
   * The text being typed, and the quantity before it. A quantity that arrives meanwhile has to wait: if it replaced the text, the
   * next digit would be appended to it.
   */
  const [typed, setTyped] = useState<{ text: string; former?: number }>()
  const { former } = typed ?? { former: shown }
  const type = (text: string) => {
    setTyped({ text, former })
    // Text such as "-" is no quantity either.
    if (isPrompt) onChange?.(Number(text) ? alignQuantity(Number(text), limits) : 0)
  }

  /** Without `isPrompt`, an empty field returns to the former quantity. */
  const settleText = (text: string) => {
    const wish = Number(text)
    if (!text || Number.isNaN(wish)) return isPrompt ? '' : shown || lower
    const settled = alignQuantity(wish, limits)
    if (wish > upper) Toast.info(`最多可${verb ?? '买'}${upper}${unit}`)
    else if (wish < lower) Toast.info(verb ? `至少${verb}${lower}${unit}` : `${lower}${unit}起购`)
    else if (wish !== settled) Toast.info(`数量须为${step}${unit}的倍数`)
    return settled
  }

  return (
    <Stepper
      {...props}
      value={typed ? (isPrompt ? typed.text : typed.former) : isPrompt && upper ? shown || '' : shown}
      step={step}
      min={Math.min(shown || lower, lower)}
      max={upper}
      addValue={quantity => (quantity < lower ? lower : alignQuantity(quantity + step, limits))}
      subValue={quantity => Math.min(alignQuantity(quantity - step, limits), quantity)}
      settleText={settleText}
      style={[style, { paddingHorizontal: 2 }]}
      inputStyle={[inputStyle, { minHeight: 20 }]}
      onType={type}
      onBlur={() => setTyped(undefined)}
      // Strings are unfinished input.
      onChange={next => typeof next === 'number' && onChange?.(next)}
    />
  )
}
