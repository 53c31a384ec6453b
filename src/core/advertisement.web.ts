import type { LaunchAdSet } from './advertisement'

/** The web client has no splash advertisement. */
export async function getAdvertisement() {}
export const getLaunchAdvertisement = async (): Promise<LaunchAdSet | undefined> => undefined
export async function initChannelManager() {}
