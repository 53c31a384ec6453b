import { forceShowGuide } from '@/app/launch/startFlags'
import { getLaunchAdvertisement } from '@/core/advertisement'
import { isConsentDue, isVersionEntered } from './consent'

/** The first screen of this launch. Undefined means the home tab. */
export async function initialRouteName(): Promise<'Privacy' | 'Guide' | 'Advertisement' | undefined> {
  if (await isConsentDue()) return 'Privacy'
  const isEntered = await isVersionEntered()
  if (forceShowGuide && !isEntered) return 'Guide'
  if (isEntered && (await getLaunchAdvertisement())) return 'Advertisement'
}
