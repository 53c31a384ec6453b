import type { LaunchAdSet } from './advertisement'

/** A web page opens without a splash advertisement. */
export async function getAdvertisement() {}
export const getLaunchAdvertisement = async (): Promise<LaunchAdSet | undefined> => undefined
export async function initChannelManager() {}
