import type { PickedFile, PickOptions } from './pickImage'

export class CameraDeniedError extends Error {}

/** Uses the browser's file dialog, which also offers the camera on phones. */
export async function pickImage({ sources, onWork, mediaType, quality = 1, most = 1 }: PickOptions): Promise<PickedFile[]> {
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
  return Promise.all(files.map(file => describe(file, quality)))
}

async function describe(original: File, quality: number): Promise<PickedFile> {
  const file = quality < 1 ? await compress(original, quality) : original
  return {
    uri: URL.createObjectURL(file),
    fileName: file.name,
    type: file.type || undefined,
    fileSize: file.size,
    originalfileSize: original.size,
    file,
  }
}

/** Leaves drawings and animations alone, which would lose quality, and images that the browser cannot read. */
async function compress(file: File, quality: number) {
  if (file.type !== 'image/jpeg' && file.type !== 'image/webp') return file
  const picture = await globalThis.createImageBitmap?.(file).catch(() => null)
  if (!picture) return file
  // A phone's photo is several times larger than anybody needs, and than forms accept.
  const scale = Math.min(1, 2048 / Math.max(picture.width, picture.height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(picture.width * scale)
  canvas.height = Math.round(picture.height * scale)
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height)
  picture.close()
  const smaller = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, file.type, quality))
  return smaller && smaller.size < file.size ? new File([smaller], file.name, { type: file.type }) : file
}
