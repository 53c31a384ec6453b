import { File as StoredFile } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import {
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode as Representation,
  requestCameraPermissionsAsync,
} from 'expo-image-picker'
import { isAndroid } from './flags'
import { photoScale } from './photoScale'

export type PictureSource = 'album' | 'camera'

export type PickOptions = {
  sources: PictureSource[]
  /** Lets the user choose one of several sources where the system does not. */
  choose: () => Promise<PictureSource | undefined>
  /** Called before the phone prepares the pictures, which takes seconds for several photos. */
  onWork: () => void
  mediaType?: 'photo' | 'video'
  /** Below 1, photos are compressed and scaled down to a reasonable size. */
  quality?: number
  /** In megabytes. Larger PNG files are compressed like photos. */
  limit: number
  /** Maximum number of files. */
  most: number
}

export type PickedFile = {
  uri: string
  /** Only in browsers. Phones name uploads after the URI. */
  fileName?: string
  type?: string
  /** In bytes, after compression. */
  fileSize?: number
  /** In bytes, before compression. */
  originalfileSize?: number
  /** The file itself, which uploads need. Only browsers have it. */
  file?: File
  /** Reads the file on phones. */
  bytes?: () => Promise<Uint8Array>
}

export class CameraDeniedError extends Error {}

/** Lets the user take or choose pictures. Resolves to an empty array if the user cancels. */
export async function pickImage({
  sources,
  choose,
  onWork,
  mediaType,
  quality = 1,
  limit,
  most,
}: PickOptions): Promise<PickedFile[]> {
  const source = sources.length === 1 ? sources[0] : await choose()
  if (!source) return []
  const media = { photo: ['images' as const], video: ['videos' as const] }
  const options = {
    mediaTypes: mediaType ? media[mediaType] : [...media.photo, ...media.video],
    // Phones store photos in a format that few other systems can read. iOS converts them to JPEG on request, Android only when it
    // compresses them. Photos that are compressed below need no conversion here.
    preferredAssetRepresentationMode: Representation.Compatible,
    quality: isAndroid && quality === 1 ? 0.9 : 1,
  }

  if (source === 'camera' && !(await requestCameraPermissionsAsync()).granted) throw new CameraDeniedError('camera refused')
  const choice = { ...options, allowsMultipleSelection: most > 1, selectionLimit: most }
  // Phones do not report when their camera or album closes, only when the pictures are ready.
  onWork()
  const { assets } = await (source === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(choice))
  return filesOf(assets, quality, limit)
}

async function filesOf(assets: ImagePickerAsset[] | null, quality: number, limit: number) {
  const files: PickedFile[] = []
  // One by one, because compressing a photo takes more than fifty megabytes of memory.
  for (const asset of assets ?? []) {
    // A photo that cannot be read is used unchanged.
    const uri = quality < 1 ? await compress(asset, quality, limit).catch(() => asset.uri) : asset.uri
    files.push(describe({ ...asset, uri }))
  }
  return files
}

/** Leaves animations and drawings alone, which would lose quality or transparency. A large PNG file is a screenshot. */
async function compress({ type, uri, width, height }: ImagePickerAsset, quality: number, limit: number) {
  const isDrawing = /\.png$/i.test(uri) && new StoredFile(uri).size <= limit * 2 ** 20
  if (type === 'video' || isDrawing || /\.(gif|bmp)$/i.test(uri)) return uri
  const photo = ImageManipulator.manipulate(uri)
  const scale = photoScale(width, height)
  if (scale < 1) photo.resize({ width: Math.round(width * scale) })
  const smaller = await photo.renderAsync()
  const stored = await smaller.saveAsync({ format: SaveFormat.JPEG, compress: quality })
  photo.release()
  smaller.release()
  return stored.uri
}

/**
 * Type and size describe the original in the album. The given file may have another type and be smaller. The original name is left
 * out, because uploads would contain it percent-encoded.
 */
function describe({ uri, mimeType, fileSize }: ImagePickerAsset): PickedFile {
  const ending = uri.slice(uri.lastIndexOf('.'))
  const stored = new StoredFile(uri)
  const size = stored.size || fileSize
  return {
    uri,
    type: /^\.jpe?g$/i.test(ending) ? 'image/jpeg' : mimeType,
    fileSize: size,
    originalfileSize: size,
    bytes: () => stored.bytes(),
  }
}
