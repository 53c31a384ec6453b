import { useKitLocale } from '@/kit/kitLocale'
import { Input, type InputProps } from './Input'
import { TextArea, type TextAreaProps } from './TextArea'

export type InputItemProps = InputProps &
  TextAreaProps & {
    /** `false` renders a text area instead of a row. */
    inline?: boolean
    locale?: { placeholder?: string }
  }

/** A labelled text input or text area. */
export function InputItem({ inline = true, rows, count, autoHeight, showUnderLine, locale, ...props }: InputItemProps) {
  const texts = useKitLocale('InputItem', locale)
  const placeholder = props.placeholder || texts.placeholder
  if (inline) return <Input {...props} placeholder={placeholder} />
  return <TextArea {...props} {...{ rows, count, autoHeight, showUnderLine, placeholder }} />
}
