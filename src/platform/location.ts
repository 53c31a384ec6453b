import {
  Accuracy,
  enableNetworkProviderAsync,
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
  // Asks the user to turn on the phone's location service.
  if (mayAsk) await enableNetworkProviderAsync()
  const position = await Promise.race([findPosition(), rejectAfter(mayAsk ? 10_000 : 3000)])
  return { longitude: position.coords.longitude, latitude: position.coords.latitude }
}

const findPosition = async () =>
  (await getLastKnownPositionAsync({ maxAge: 60_000 })) ??
  (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced, mayShowUserSettingsDialog: false }))

/** Android may never answer, for example indoors or if Google's servers cannot be reached. Pages are blocked while they wait. */
const rejectAfter = (delay: number) => new Promise<never>((_, reject) => setTimeout(reject, delay))
