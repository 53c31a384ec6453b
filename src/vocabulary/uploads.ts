import { errorModal } from './dialogs'

export const UPLOAD_URL = '/api/vantle/files/upload'
/** In megabytes, where a field names no other limit. */
export const UPLOAD_LIMIT_SIZE = 1

/** What an upload field reports; `limit` is the one that refused the file. */
export type UploadFailure = { message?: string; limit?: number }

export function onUploadError({ message, limit = UPLOAD_LIMIT_SIZE }: UploadFailure) {
  if (message) errorModal('提示', remarkFor(message, limit), undefined, { activeOk: true })
}

function remarkFor(message: string, limit: number) {
  if (message === 'file type does not match') return '上传图片类型错误'
  return message === 'file size exceeds limit' ? `图片应小于${limit}M,请重新上传` : '上传失败'
}
