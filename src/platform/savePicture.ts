import { File, Paths } from 'expo-file-system'
import { uuid } from './uuid'

/** Puts a picture into the phone's album. False where the user does not let the app; newer phones do not even ask. */
export const savePicture: ((url: string) => Promise<boolean>) | undefined = async url => {
  const { Asset, requestPermissionsAsync } = await import('expo-media-library')
  const { granted } = await requestPermissionsAsync(true)
  if (!granted) return false
  const copy = await File.downloadFileAsync(url, new File(Paths.document, `${uuid()}.jpg`))
  await Asset.create(copy.uri).finally(() => copy.delete())
  return true
}
