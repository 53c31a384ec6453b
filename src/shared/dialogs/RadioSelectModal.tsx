import type { ReactNode } from 'react'
import { Radio } from '@/kit/Radio/Radio'
import { createStyle } from '@/kit/style'
import { CommonModal } from './CommonModal'

type Option<Value> = { label?: ReactNode; labelRender?: () => ReactNode; value: Value; disabled?: boolean }

type Props<Value> = {
  visible?: boolean
  title?: string
  data?: readonly Option<Value>[]
  /** A number and its text name the same option. */
  value?: Value | string | number | null
  onChange: (value: Value) => void
  onClose?: () => void
  /** Whether a choice closes the sheet. */
  autoClose?: boolean
  /** A button confirms the choice, and nothing else closes the sheet. */
  onSubmit?: () => void
}

/** A sheet with a single choice. */
export function RadioSelectModal<Value extends string | number>({
  title = '',
  data = [],
  value,
  onChange,
  autoClose = true,
  onSubmit,
  ...modal
}: Props<Value>) {
  const chosen = data.find(option => String(option.value) === String(value))?.value
  const choose = (next: Value) => {
    onChange(next)
    if (autoClose && !onSubmit) modal.onClose?.()
  }
  return (
    <CommonModal
      {...modal}
      title={title}
      bodyStyle={styles.list}
      footerProps={onSubmit ? { btnText: '确定', onPress: onSubmit } : { btnText: '关闭', onPress: modal.onClose }}
    >
      <Radio.Group key={chosen} value={chosen} direction="column" label={title} onChange={choose}>
        {data.map(option => (
          <Radio.RadioItem key={option.value} value={option.value} disabled={option.disabled} position="left">
            {option.labelRender?.() ?? option.label}
          </Radio.RadioItem>
        ))}
      </Radio.Group>
    </CommonModal>
  )
}

// The rows have insets of their own.
const styles = createStyle({ list: { paddingHorizontal: 0 } })
