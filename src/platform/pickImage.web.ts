import { photoScale } from './photoScale'
import type { PickedFile, PickOptions } from './pickImage'

export class CameraDeniedError extends Error {}

/** Uses the browser's file dialog, which also offers the camera on phones. */
export async function pickImage({ sources, onWork, mediaType, quality = 1, limit, most }: PickOptions): Promise<PickedFile[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = { photo: 'image/*', video: 'video/*', any: 'image/*,video/*' }[mediaType ?? 'any']
  input.multiple = most > 1
  if (sources.join() === 'camera') input.capture = 'environment'
  input.hidden = true
  document.body.append(input)

  const files = await new Promise<File[]>(resolve => {
    input.addEventListener('change', () => resolve([...(input.files ?? [])]))
    input.addEventListener('cancel', () => resolve([]))
    input.click()
  })
  input.remove()
  onWork()
  return Promise.all(files.map(file => describe(file, quality, limit)))
}

async function describe(original: File, quality: number, limit: number): Promise<PickedFile> {
  const file = quality < 1 ? await compress(original, quality, limit) : original
  return {
    uri: URL.createObjectURL(file),
    fileName: file.name,
    type: file.type || undefined,
    fileSize: file.size,
    originalfileSize: original.size,
    file,
  }
}

/**
 * Leaves animations and drawings alone, which would lose quality or transparency, and images that the browser cannot read. A
 * large PNG file is a screenshot.
 */
async function compress(file: File, quality: number, limit: number) {
  const isScreenshot = file.type === 'image/png' && file.size > limit * 2 ** 20
  if (!isScreenshot && file.type !== 'image/jpeg' && file.type !== 'image/webp') return file
  const picture = await globalThis.createImageBitmap?.(file).catch(() => null)
  if (!picture) return file
  const scale = photoScale(picture.width, picture.height)
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(picture.width * scale)
  canvas.height = Math.round(picture.height * scale)
  const context = canvas.getContext('2d')
  const type = isScreenshot ? 'image/jpeg' : file.type
  // JPEG has no transparency, and shows black instead.
  if (context && isScreenshot) {
    context.fillStyle = '#fff'
    context.fillRect(0, 0, canvas.width, canvas.height)
  }
  context?.drawImage(picture, 0, 0, canvas.width, canvas.height)
  picture.close()
  const smaller = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, type, quality))
  const name = isScreenshot ? file.name.replace(/\.png$/i, '.jpg') : file.name
  return smaller && smaller.size < file.size ? new File([smaller], name, { type }) : file
}
