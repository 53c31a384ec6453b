import type { ComponentProps } from 'react'
import { PageFoot } from '@/shared/page/PageFoot'
import { CommonModal } from './CommonModal'

type Props = Pick<ComponentProps<typeof CommonModal>, 'title' | 'visible' | 'closable' | 'children'> & {
  /** Runs when the user confirms. */
  action: { run: () => unknown; busy: boolean }
  cancelText?: string
  onClose: () => void
}

/** A centred dialog that asks for input and stays open until its action has finished. */
export function AskModal({ action, cancelText = '取消', onClose, ...modal }: Props) {
  const close = () => {
    if (!action.busy) onClose()
  }
  const buttons = [
    { label: cancelText, press: close, disabled: action.busy },
    { label: '确定', press: () => action.run(), busy: action.busy },
  ]
  return (
    <CommonModal
      mustRead
      popup={false}
      {...modal}
      onClose={close}
      footerProps={{ renderFooter: () => <PageFoot buttons={buttons} /> }}
    />
  )
}
