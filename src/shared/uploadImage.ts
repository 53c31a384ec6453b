import { request } from '@/core/request'
import type { UploadFile } from '@/kit/uploadFile'
import { UPLOAD_URL } from '@/vocabulary/uploads'

/** A file that the mall keeps, as records hold it. */
export type UploadedFile = {
  url: string
  name: string
  /** The ending of its name. */
  type: string
}

/** Stores picked files at the mall at once. They come back in their order. */
export async function uploadImage(files: readonly UploadFile[]): Promise<UploadedFile[]> {
  const body = new FormData()
  for (const { file, uri, name, type } of files) {
    if (file) body.append('file', file, name)
    // What phones take in place of a file.
    else Reflect.apply(body.append, body, ['file', { uri, name, type }])
  }
  const answer = await request<Record<string, string> | undefined>(UPLOAD_URL, {
    method: 'POST',
    body,
    ignoreJudgeSuccess: true,
    ignoreConvertData: true,
  })
  return Object.entries(answer ?? {}).map(([name, url]) => ({ url, name, type: name.slice(name.lastIndexOf('.') + 1) }))
}
