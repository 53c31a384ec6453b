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

export type PictureSource = 'album' | 'camera'

export type PickOptions = {
  sources: PictureSource[]
  /** Asks for one of several sources, where the system does not. */
  choose: () => Promise<PictureSource | undefined>
  mediaType?: 'photo' | 'video'
  /** Below 1 photos are compressed, and made smaller where they are larger than anybody looks at them. */
  quality?: number
  /** The most files taken at once. */
  most?: number
}

export type PickedFile = {
  uri: string
  fileName?: string
  type?: string
  /** In bytes, as handed over. */
  fileSize?: number
  /** In bytes, as taken. */
  originalfileSize?: number
  /** The file itself, where the system has such a thing: an upload needs it. */
  file?: File
  /** Reads it where the system has no such thing. */
  bytes?: () => Promise<Uint8Array>
}

/** The user has not let the app use the camera. */
export class CameraRefused extends Error {}

/** Lets the user take or choose pictures. Gives nothing when they change their mind. */
export async function pickImage({ sources, choose, mediaType, quality = 1, most = 1 }: PickOptions): Promise<PickedFile[]> {
  const source = sources.length === 1 ? sources[0] : await choose()
  if (!source) return []
  const media = { photo: ['images' as const], video: ['videos' as const] }
  const options = {
    mediaTypes: mediaType ? media[mediaType] : [...media.photo, ...media.video],
    // Phones keep photos in a format that hardly anything else reads. An iPhone hands them over as JPEG when it is asked to,
    // Android when it has to compress them. What is written anew below comes as it is.
    preferredAssetRepresentationMode: Representation.Compatible,
    quality: isAndroid && quality === 1 ? 0.9 : 1,
  }

  if (source === 'camera') {
    if (!(await requestCameraPermissionsAsync()).granted) throw new CameraRefused('camera refused')
    return filesOf((await launchCameraAsync(options)).assets, quality)
  }
  const choice = { ...options, allowsMultipleSelection: most > 1, selectionLimit: most }
  return filesOf((await launchImageLibraryAsync(choice)).assets, quality)
}

async function filesOf(assets: ImagePickerAsset[] | null, quality: number) {
  const files: PickedFile[] = []
  // One after the other: while it is written, a photo takes fifty megabytes and more.
  for (const asset of assets ?? []) {
    // One that cannot be read goes as it is.
    const uri = quality < 1 ? await compress(asset, quality).catch(() => asset.uri) : asset.uri
    files.push(describe({ ...asset, uri }))
  }
  return files
}

/** Drawings and animations would suffer. */
async function compress({ type, uri, width, height }: ImagePickerAsset, quality: number) {
  if (type === 'video' || /\.(png|gif|bmp)$/i.test(uri)) return uri
  const photo = ImageManipulator.manipulate(uri)
  // A phone's photo is several times as large as anybody looks at it, and as forms take.
  if (Math.max(width, height) > 2048) photo.resize(width > height ? { width: 2048 } : { height: 2048 })
  const smaller = await photo.renderAsync()
  const stored = await smaller.saveAsync({ format: SaveFormat.JPEG, compress: quality })
  photo.release()
  smaller.release()
  return stored.uri
}

/** Name, kind and size are told of the picture in the album; what is handed over may be another kind, and smaller. */
function describe({ uri, fileName, mimeType, fileSize }: ImagePickerAsset): PickedFile {
  const ending = uri.slice(uri.lastIndexOf('.'))
  const stored = new StoredFile(uri)
  const size = stored.size || fileSize
  return {
    uri,
    fileName: fileName?.replace(/(\.[^.]*)?$/, ending),
    type: /^\.jpe?g$/i.test(ending) ? 'image/jpeg' : mimeType,
    fileSize: size,
    originalfileSize: size,
    bytes: () => stored.bytes(),
  }
}
