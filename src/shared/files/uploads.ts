import { getMessage } from '@/core/request'
import { Toast } from '@/kit/Toast'
import { errorModal } from '@/shared/dialogs/dialogs'

export const UPLOAD_URL = '/api/vantle/files/upload'
/** In megabytes, where a field names no other limit. */
export const UPLOAD_LIMIT_SIZE = 1

/** Says why a file was not taken: `<Upload onError={onUploadError} />`. */
export function onUploadError(error: unknown) {
  const message = getMessage(error, '')
  if (message) errorModal('提示', remarks[message]?.(limitOf(error)) ?? '上传失败', undefined, { activeOk: true })
  else console.debug('upload failed', error)
}

/** The same in passing, for a form that can do without the picture. */
export const onPictureError = (error: unknown) => Toast.fail(pictureRemarks[getMessage(error, '')] ?? '未知错误', 3)

const pictureRemarks: Record<string, string> = {
  'file size exceeds limit': '图片尺寸过大',
  'file type does not match': '不支持此格式',
  'file size or type': '部分图片过大或格式不支持',
}

const remarks: Record<string, (limit: number) => string> = {
  'file type does not match': () => '上传图片类型错误',
  'file size exceeds limit': limit => `图片应小于${limit}M,请重新上传`,
  'file size or type': limit => `部分图片大于${limit}M或格式不支持`,
}

/** The limit that refused the file. */
const limitOf = (error: unknown) =>
  typeof error === 'object' && error && 'limit' in error && typeof error.limit === 'number' ? error.limit : UPLOAD_LIMIT_SIZE
