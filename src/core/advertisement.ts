import { isIOS } from '@/platform/flags'
import { getLaunchCount } from '@/platform/launchCount'
import { nativeModule } from '@/platform/nativeModule'
import { storage } from '@/platform/storage'
import { prefetch, queryCache } from './fileCache'
import { func } from './operations'

/** One splash advertisement: the assets to show one after the other, and for how many seconds. */
export type LaunchAdSet = { displayTime?: number; assets: LaunchAdAsset[] }
export type LaunchAdAsset = { type: 'image' | 'video'; image: string; link?: string }

type AdRecord = {
  displayTime?: number
  platformPictureBOS?: { picture?: string; link?: string }[]
  platformVideoBOS?: { video?: { files?: { url?: string }[] }; link?: string }[]
}

/** Fetches the advertisements for later launches, including their images and videos. Does not need to be awaited. */
export async function getAdvertisement() {
  const platform = isIOS ? 'IOS' : 'ANDROID'
  try {
    const records = await func<AdRecord[] | undefined>('cms2b_AnonymousQueryPlatformBOFunc', { platform }, { quiet: true })
    const sets = Array.isArray(records) ? records.map(toSet) : []
    for (const { image } of sets.flatMap(set => set.assets)) prefetch(image).catch(() => {})
    await storage.set('advertisement', JSON.stringify(sets.length ? sets : {}))
  } catch {
    // Keeps the advertisements of an earlier launch.
  }
}

let current: Promise<LaunchAdSet | undefined> | undefined

/**
 * The advertisement of this launch, with the URLs of its cached files. Undefined unless all files are cached. It stays the same
 * until the next launch, even if new advertisements arrive.
 */
export function getLaunchAdvertisement() {
  current ??= chooseSet().catch(() => undefined)
  return current
}

async function chooseSet(): Promise<LaunchAdSet | undefined> {
  const [stored, launch] = await Promise.all([storage.get('advertisement'), getLaunchCount()])
  const sets: unknown = JSON.parse(stored || '{}')
  const set: LaunchAdSet | undefined = Array.isArray(sets) ? sets[launch % sets.length] : undefined
  if (!set?.assets.length) return
  const files = await Promise.all(set.assets.map(asset => queryCache(asset.image)))
  const assets = set.assets.flatMap((asset, index) => {
    const image = files[index]
    return image ? [{ ...asset, image }] : []
  })
  return assets.length === files.length ? { ...set, assets } : undefined
}

/** Initializes the native module for the distribution channel. Must not be called before the user has consented. */
export async function initChannelManager() {
  try {
    await nativeModule<{ lazyInit: () => Promise<void> }>('ChannelManager')?.lazyInit()
  } catch (error) {
    console.log('ChannelManager', error)
  }
}

function toSet({ displayTime, platformVideoBOS, platformPictureBOS }: AdRecord): LaunchAdSet {
  return {
    displayTime,
    assets: [
      ...(platformVideoBOS ?? []).flatMap(({ video, link }) => toAsset('video', video?.files?.[0]?.url, link)),
      ...(platformPictureBOS ?? []).flatMap(({ picture, link }) => toAsset('image', picture, link)),
    ],
  }
}

/** Skips assets without a file. */
function toAsset(type: LaunchAdAsset['type'], url?: string, link?: string): LaunchAdAsset[] {
  return url ? [{ type, link, image: /^https?/.test(url) ? url : `https:${url}` }] : []
}
