import { getMessage, RequestError, request } from '@/core/request'
import { Toast } from '@/kit/Toast'
import type { UploadFile } from '@/kit/Upload/uploadFile'
import { UPLOAD_URL } from '@/shared/files/uploads'

/** An uploaded file as records contain it. */
export type UploadedFile = {
  url: string
  name: string
  /** The file extension. */
  type: string
}

/** Uploads files in one request. If that fails, uploads them one by one, so that only the bad ones are missing. */
export async function uploadImages(files: readonly UploadFile[]) {
  if (files.length < 2) return uploadImage(files)
  const together = await uploadImage(files, true).catch(() => undefined)
  // Some backends use the file names as keys, so files with equal names are lost.
  if (together?.length === files.length) return together
  const stored: UploadedFile[] = []
  for (const file of files) {
    try {
      stored.push(...(await uploadImage([file])))
    } catch (error) {
      const isAnswered = error instanceof RequestError && (error.hasReason || error.status)
      if (!isAnswered) break
    }
  }
  return stored
}

/** Uploads files in one request and returns them in the same order. */
export async function uploadImage(files: readonly UploadFile[], quiet = false): Promise<UploadedFile[]> {
  const body = new FormData()
  for (const { file, name, type, bytes } of files) {
    if (file) body.append('file', file, name)
    // React Native's replacement for a file.
    else Reflect.apply(body.append, body, ['file', { name, type, bytes }])
  }
  const answer = await request<Record<string, unknown> | undefined>(UPLOAD_URL, {
    method: 'POST',
    body,
    quiet,
    ignoreJudgeSuccess: true,
    ignoreConvertData: true,
  })
  // Successful responses have no envelope, but errors may have one. Text is a proxy's page, or a response that broke off.
  const stored = Object.entries(typeof answer === 'object' ? answer : {}).flatMap(([name, url]) =>
    typeof url === 'string' && url ? [{ url, name, type: name.slice(name.lastIndexOf('.') + 1) }] : [],
  )
  if (!stored.length || answer?.success === false) {
    const refusal = new RequestError('upload.failed', getMessage(answer, '上传失败，请重试'), true)
    if (!quiet) Toast.info(refusal.message)
    throw refusal
  }
  return stored
}
