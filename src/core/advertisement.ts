import { isIOS } from '@/platform/flags'
import { getLaunchCount } from '@/platform/launchCount'
import { nativeModule } from '@/platform/nativeModule'
import { storage } from '@/platform/storage'
import { prefetch, queryCache } from './fileCache'
import { func } from './operations'

/** One splash advertisement: what it shows in turn, and for how many seconds. */
export type LaunchAdSet = { displayTime?: number; assets: LaunchAdAsset[] }
export type LaunchAdAsset = { type: 'image' | 'video'; image: string; link?: string }

type AdRecord = {
  displayTime?: number
  platformPictureBOS?: { picture?: string; link?: string }[]
  platformVideoBOS?: { video?: { files?: { url?: string }[] }; link?: string }[]
}

/** Fetches the advertisements for later launches, pictures and videos included. Nothing waits for it. */
export async function getAdvertisement() {
  const platform = isIOS ? 'IOS' : 'ANDROID'
  try {
    const records = await func<AdRecord[] | undefined>('cms2b_AnonymousQueryPlatformBOFunc', { platform }, { quiet: true })
    const sets = Array.isArray(records) ? records.map(toSet) : []
    for (const { image } of sets.flatMap(set => set.assets)) prefetch(image).catch(() => {})
    await storage.set('advertisement', JSON.stringify(sets.length ? sets : {}))
  } catch {
    // The advertisements of an earlier launch stay.
  }
}

let current: Promise<LaunchAdSet | undefined> | undefined

/**
 * The advertisement of this launch, with the addresses of its cached files; nothing unless all of them are there.
 * It stays the same for the whole run, although new ones arrive meanwhile.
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

/** Starts what the phone build does about its distribution channel. Only after consent. */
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

/** What has no file is left out. */
function toAsset(type: LaunchAdAsset['type'], url?: string, link?: string): LaunchAdAsset[] {
  return url ? [{ type, link, image: /^https?/.test(url) ? url : `https:${url}` }] : []
}
