import { Directory, File, Paths } from 'expo-file-system'
import { toNativeUrl } from './toNativeUrl'
import { uuid } from './uuid'

/** Saves an image to the phone's album. Resolves to false if the user denies access; newer phones do not ask. */
export const savePicture: ((url: string) => Promise<boolean>) | undefined = async url => {
  const { Asset, requestPermissionsAsync } = await import('expo-media-library')
  const { granted } = await requestPermissionsAsync(true)
  if (!granted) return false
  const folder = new Directory(Paths.document, uuid())
  folder.create()
  try {
    // Downloading into a directory gives the file the extension of its type, which iOS requires.
    const copy = await File.downloadFileAsync(toNativeUrl(url), folder)
    await Asset.create(copy.uri)
    return true
  } finally {
    folder.delete()
  }
}
