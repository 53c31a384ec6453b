import type { AlertAction } from '@/kit/AlertBox'
import { Modal } from '@/kit/Modal'
import { themes } from '@/kit/style'

type NoticeOptions = {
  okText?: string
  /** Gives the main button a solid background. */
  activeOk?: boolean
}
type ConfirmOptions = NoticeOptions & {
  cancelText?: string
  /** Pressing outside the dialog cancels it. */
  maskClosable?: boolean
}

/** Asks for confirmation: `if (!(await confirm('确定删除吗？'))) return`. */
export const confirm = (title: string, remark?: string, options?: ConfirmOptions) =>
  new Promise<boolean>(resolve => {
    const answer = (isSure: boolean) => () => resolve(isSure)
    showConfirmDialog(title, remark, answer(true), options, answer(false))
  })

/** `confirm` with callbacks instead of a promise. */
export function showConfirmDialog(
  title: string,
  remark?: string,
  onOk?: () => void,
  { okText = '确定', cancelText = '取消', activeOk, maskClosable }: ConfirmOptions = {},
  onCancel?: () => void,
) {
  const cancel = { ...button(cancelText, activeOk ? undefined : { color: themes.$colorTextNote }, onCancel), cancel: true }
  const ok = button(okText, activeOk ? filled : { color: themes.$primaryColor }, onOk)
  Modal.alert({ title, remark, actions: [cancel, ok], maskClosable, onClose: onCancel })
}

export function errorModal(title: string, remark?: string, onOk?: () => void, { okText = '确定', activeOk }: NoticeOptions = {}) {
  Modal.alert({ title, remark, actions: [button(okText, activeOk ? filled : plain, onOk)] })
}

export function successModal(
  title: string,
  remark?: string,
  onOk?: () => void,
  { okText = '确定', activeOk }: NoticeOptions = {},
) {
  Modal.alert({ title, remark, actions: [button(okText, activeOk ? { color: themes.$primaryColor } : plain, onOk)] })
}

const filled = { color: '#fff', backgroundColor: themes.$primaryColor }
const plain = { color: '#333' }

/** Closes the dialog before calling the handler, which may open another one. */
const button = (text: string, style: AlertAction['style'], onPress?: () => void): AlertAction => ({
  text,
  style,
  onPress: close => {
    close()
    onPress?.()
  },
})
