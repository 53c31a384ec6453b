import type { PickedFile } from '@/platform/pickImage'

/** A picked file as an upload takes it. */
export type UploadFile = Omit<PickedFile, 'fileName'> & { name: string; type: string }

/** A picked file that was refused. */
export class UploadError extends Error {
  /** The limit that refused it, in megabytes. */
  limit?: number
}

type Rules = { limit: number; fileTypes?: readonly string[]; mediaType?: 'photo' | 'video'; quality?: number }

/** Checks all picked files, then makes them ready for an upload. */
export function acceptFiles(files: PickedFile[], { limit, fileTypes, mediaType, quality }: Rules): UploadFile[] {
  const sizeOf = (file: PickedFile) => (quality === 1 ? file.originalfileSize : file.fileSize)
  if (!files.every(file => checkFileSize(sizeOf(file), limit))) {
    throw Object.assign(new UploadError('file size exceeds limit'), { limit })
  }
  const accepted = fileTypes ?? (mediaType ? extensions[mediaType] : [...extensions.photo, ...extensions.video])
  if (!files.every(file => checkFileTypes(file.fileName ?? file.uri, accepted))) {
    throw new UploadError('file type does not match')
  }
  return files.map(({ fileName, ...file }) => ({
    ...file,
    type: file.type ?? 'application/octet-stream',
    name: fileName ?? file.uri.slice(file.uri.lastIndexOf('/') + 1),
  }))
}

/** A started kilobyte counts as a whole one; an unknown size does not pass. */
export const checkFileSize = (bytes: number | undefined, megabytes: number) =>
  bytes !== undefined && Math.ceil(bytes / 1024) <= megabytes * 1024

export function checkFileTypes(path: string, accepted: readonly string[]) {
  const extension = path.slice(path.lastIndexOf('.') + 1).toLowerCase()
  return extension === 'unknown' || (path.includes('.') && accepted.includes(extension))
}

const extensions = { photo: ['jpg', 'jpeg', 'bmp', 'png', 'gif'], video: ['mp4'] }
