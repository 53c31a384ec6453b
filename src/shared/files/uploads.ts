import { getMessage } from '@/core/request'
import { Toast } from '@/kit/Toast'
import { errorModal } from '@/shared/dialogs/dialogs'

export const UPLOAD_URL = '/api/vantle/files/upload'
/** The default limit in megabytes. */
export const UPLOAD_LIMIT_SIZE = 1

/** Shows why a file was rejected: `<Upload onError={onUploadError} />`. */
export function onUploadError(error: unknown) {
  const message = getMessage(error, '')
  if (message) errorModal('提示', remarks[message]?.(limitOf(error)) ?? '上传失败', undefined, { activeOk: true })
  else console.debug('upload failed', error)
}

/** Shows the reason in a toast instead, for optional pictures. */
export const onPictureError = (error: unknown) => Toast.fail(pictureRemarks[getMessage(error, '')] ?? '未知错误', 3)

const pictureRemarks: Record<string, string> = {
  'file size exceeds limit': '图片尺寸过大',
  'file type does not match': '不支持此格式',
  'file size or type': '部分图片过大或格式不支持，请重新选择',
}

const remarks: Record<string, (limit: number) => string> = {
  'file type does not match': () => '上传图片类型错误',
  'file size exceeds limit': limit => `图片应小于${limit}M,请重新上传`,
  'file size or type': limit => `部分图片大于${limit}M或格式不支持，请重新选择`,
}

/** The size limit that was exceeded. */
const limitOf = (error: unknown) =>
  typeof error === 'object' && error && 'limit' in error && typeof error.limit === 'number' ? error.limit : UPLOAD_LIMIT_SIZE
