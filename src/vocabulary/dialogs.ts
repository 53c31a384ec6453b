import { Modal } from '@/kit/Modal'
import { themes } from '@/kit/style'

type NoticeOptions = {
  okText?: string
  /** Fills the main button. */
  activeOk?: boolean
}
type ConfirmOptions = NoticeOptions & { cancelText?: string }

/** Asks before something binding happens: `if (!(await confirm('确定删除吗？'))) return`. */
export const confirm = (title: string, remark?: string, options?: ConfirmOptions) =>
  new Promise<boolean>(resolve => {
    showConfirmDialog(
      title,
      remark,
      () => resolve(true),
      options,
      () => resolve(false),
    )
  })

/** `confirm` with handlers in place of a promise. */
export function showConfirmDialog(
  title: string,
  remark?: string,
  onOk?: () => void,
  { okText = '确定', cancelText = '取消', activeOk }: ConfirmOptions = {},
  onCancel?: () => void,
) {
  show(title, remark, onCancel, [
    { text: cancelText, style: activeOk ? undefined : { color: themes.$colorTextNote }, onPress: onCancel },
    { text: okText, style: activeOk ? filled : { color: themes.$primaryColor }, onPress: onOk },
  ])
}

export const errorModal = (
  title: string,
  remark?: string,
  onOk?: () => void,
  { okText = '确定', activeOk }: NoticeOptions = {},
) => show(title, remark, onOk, [{ text: okText, style: activeOk ? filled : plain, onPress: onOk }])

export const successModal = (
  title: string,
  remark?: string,
  onOk?: () => void,
  { okText = '确定', activeOk }: NoticeOptions = {},
) => show(title, remark, onOk, [{ text: okText, style: activeOk ? { color: themes.$primaryColor } : plain, onPress: onOk }])

const filled = { color: '#fff', backgroundColor: themes.$primaryColor }
const plain = { color: '#333' }

type Button = { text: string; style?: object; onPress?: () => void }

/** `onClose` runs when the dialog is left by Escape or the phone's back key. */
function show(title: string, remark = '', onClose: (() => void) | undefined, buttons: Button[]) {
  Modal.alert({
    title,
    remark,
    onClose,
    actions: buttons.map(({ onPress, ...button }) => ({
      ...button,
      onPress: (close: () => void) => {
        close()
        onPress?.()
      },
    })),
  })
}
