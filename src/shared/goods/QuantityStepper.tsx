import { type ComponentProps, useState } from 'react'
import { Stepper } from '@/kit/Stepper'
import { Toast } from '@/kit/Toast'
import { alignQuantity, limitsWithin } from '@/vocabulary/itemArithmetic'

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
  /** Goods are sold in multiples of it. */
  step?: number
  /** What is counted, for the word about a number that had to be corrected: "最多可买134片". */
  unit?: string
  /** What is done with the goods where they are not bought: "最多可提134片". */
  verb?: string
  /** Receives settled quantities only: after a press of plus or minus, or when the field is left. */
  onChange?: (quantity: number) => void
  /** What is being typed counts at once, too, an emptied field as 0: a press on a form's button may not leave the field first. */
  isPrompt?: boolean
}

/** The quantity of a product: always a multiple of its sale step, within its limits. */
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
  const limits = limitsWithin(step, min, max)
  const upper = limits.max
  const lower = Math.min(limits.min, upper)
  const given = value ?? defaultValue
  const shown = given && Math.max(Math.min(given, upper), lower)
  /** With the number that stood there before. */
  const [typed, setTyped] = useState<{ text: string; former?: number }>()
  const { former } = typed ?? { former: shown }
  const type = (text: string) => {
    setTyped({ text, former })
    const quantity = Number(text)
    if (!Number.isNaN(quantity)) onChange?.(quantity && alignQuantity(quantity, limits))
  }

  /** A field left empty has the former number again. */
  const settleText = (text: string) => {
    const wish = Number(text)
    if (!text || Number.isNaN(wish)) return former || lower
    const settled = alignQuantity(wish, limits)
    if (wish > upper) Toast.info(`最多可${verb ?? '买'}${upper}${unit}`)
    else if (wish < lower) Toast.info(verb ? `至少${verb}${lower}${unit}` : `${lower}${unit}起购`)
    else if (wish !== settled) Toast.info(`须为${step}${unit}的倍数`)
    return settled
  }

  return (
    <Stepper
      {...props}
      value={typed?.text ?? shown}
      step={step}
      min={lower}
      max={upper}
      addValue={quantity => alignQuantity(quantity + step, limits)}
      subValue={quantity => alignQuantity(quantity - step, limits)}
      settleText={settleText}
      style={[style, { paddingHorizontal: 2 }]}
      inputStyle={[inputStyle, { minHeight: 20 }]}
      onType={isPrompt ? type : undefined}
      onBlur={() => setTyped(undefined)}
      // A text is still being typed.
      onChange={next => typeof next === 'number' && onChange?.(next)}
    />
  )
}
