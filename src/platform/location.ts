import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location'

export type Coordinates = { longitude: number; latitude: number }

/**
 * Where the device is; nothing where the user does not tell. Only `mayAsk` lets the system ask him. It fails where the device
 * cannot know: on Android without Google's services, for one.
 */
export async function deviceLocation(mayAsk: boolean): Promise<Coordinates | undefined> {
  const { granted } = await (mayAsk ? requestForegroundPermissionsAsync() : getForegroundPermissionsAsync())
  if (!granted) return undefined
  const position =
    (await getLastKnownPositionAsync({ maxAge: 60_000 })) ??
    (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced, mayShowUserSettingsDialog: mayAsk }))
  return { longitude: position.coords.longitude, latitude: position.coords.latitude }
}
