import { Directory, File, Paths } from 'expo-file-system'
import { secure } from './secure'
import { uuid } from './uuid'

/** Puts a picture into the phone's album. False where the user does not let the app; newer phones do not even ask. */
export const savePicture: ((url: string) => Promise<boolean>) | undefined = async url => {
  const { Asset, requestPermissionsAsync } = await import('expo-media-library')
  const { granted } = await requestPermissionsAsync(true)
  if (!granted) return false
  const folder = new Directory(Paths.document, uuid())
  folder.create()
  try {
    // In a folder it gets the name that belongs to its kind, without which iPhones refuse it.
    const copy = await File.downloadFileAsync(new URL(secure(url)).href, folder)
    await Asset.create(copy.uri)
    return true
  } finally {
    folder.delete()
  }
}
