import { forceShowPrivacy } from '@/app/launch/startFlags'
import { getAppVersionName } from '@/core/appInfo'
import { storage } from '@/platform/storage'

/** Whether the user has yet to agree to the privacy terms. */
export async function isConsentDue() {
  return !(await isSet('agreePrivacy')) || (forceShowPrivacy && !(await isVersionEntered()))
}

export async function storeConsent() {
  await enterVersion()
  await storage.set('agreePrivacy', '1')
}

export const isVersionEntered = () => isSet(versionKey())
export const enterVersion = () => storage.set(versionKey(), '1')

const versionKey = () => `version${getAppVersionName()}isEnter`

/** A storage error counts as "not set": asking twice is better than not asking. */
async function isSet(key: string) {
  const text = await storage.get(key).catch(() => null)
  return !!Number(text)
}
