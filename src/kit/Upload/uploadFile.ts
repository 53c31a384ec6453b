import type { PickedFile } from '@/platform/pickImage'

/** A selected file, ready to be uploaded. */
export type UploadFile = Omit<PickedFile, 'fileName'> & { name: string; type: string }

export class UploadError extends Error {
  /** The exceeded limit, in megabytes. */
  limit?: number
}

type Rules = { limit: number; fileTypes?: readonly string[]; mediaType?: 'photo' | 'video'; quality?: number }

/** Prepares the accepted files for the upload, and returns the reason why others were rejected. */
export function validateFiles(files: PickedFile[], { limit, fileTypes, mediaType, quality }: Rules) {
  const types = fileTypes ?? (mediaType ? extensions[mediaType] : [...extensions.photo, ...extensions.video])
  const isSmall = (file: PickedFile) => checkFileSize(quality === 1 ? file.originalfileSize : file.fileSize, limit)
  const isKnown = ({ fileName, uri }: PickedFile) => checkFileTypes(fileName ?? uri, types)
  const small = files.filter(isSmall)
  const accepted = small.filter(isKnown).map(
    ({ fileName, ...file }): UploadFile => ({
      ...file,
      type: file.type ?? 'application/octet-stream',
      name: fileName ?? file.uri.slice(file.uri.lastIndexOf('/') + 1),
    }),
  )
  const isLarge = small.length < files.length
  const isUnsupported = accepted.length < small.length
  const reason = isLarge && isUnsupported ? 'file size or type' : isLarge ? 'file size exceeds limit' : 'file type does not match'
  const refusal = isLarge || isUnsupported ? Object.assign(new UploadError(reason), { limit }) : undefined
  return { accepted, refusal }
}

/** Sizes are rounded up to whole kilobytes. Files of unknown size are rejected. */
export const checkFileSize = (bytes: number | undefined, megabytes: number) =>
  bytes !== undefined && Math.ceil(bytes / 1024) <= megabytes * 1024

export function checkFileTypes(path: string, accepted: readonly string[]) {
  const extension = path.slice(path.lastIndexOf('.') + 1).toLowerCase()
  return extension === 'unknown' || (path.includes('.') && accepted.includes(extension))
}

const extensions = { photo: ['jpg', 'jpeg', 'bmp', 'png', 'gif'], video: ['mp4'] }
