import type { Coordinates } from './location'

export async function getDeviceLocation(mayAsk: boolean): Promise<Coordinates | undefined> {
  if (!navigator.geolocation || (!mayAsk && !(await isAllowed()))) return undefined
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { longitude, latitude } }) => resolve({ longitude, latitude }),
      error => (error.code === error.PERMISSION_DENIED ? resolve(undefined) : reject(error)),
      { timeout: 10_000, maximumAge: 60_000 },
    ),
  )
}

async function isAllowed() {
  try {
    return (await navigator.permissions.query({ name: 'geolocation' })).state === 'granted'
  } catch {
    return false
  }
}
