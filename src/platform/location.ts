import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location'

export type Coordinates = { longitude: number; latitude: number }

/**
 * The device's position, or undefined without permission. Only `mayAsk` lets the system ask the user.
 * Rejects if the device cannot determine its position, for example on Android without Google's services.
 */
export async function getDeviceLocation(mayAsk: boolean): Promise<Coordinates | undefined> {
  const { granted } = await (mayAsk ? requestForegroundPermissionsAsync() : getForegroundPermissionsAsync())
  if (!granted) return undefined
  const position =
    (await getLastKnownPositionAsync({ maxAge: 60_000 })) ??
    (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced, mayShowUserSettingsDialog: mayAsk }))
  return { longitude: position.coords.longitude, latitude: position.coords.latitude }
}
