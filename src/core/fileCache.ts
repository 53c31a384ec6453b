import { File, Paths } from 'expo-file-system'
import { md5 } from 'js-md5'
import { toNativeUrl } from '@/platform/toNativeUrl'

/** Downloads a file into the cache, unless it is already there or being downloaded. */
export function prefetch(url: string) {
  let download = downloads.get(url)
  if (!download) {
    download = fetchFile(url).finally(() => downloads.delete(url))
    downloads.set(url, download)
  }
  return download
}

/** The URL of the cached copy, or null. */
export async function queryCache(url: string) {
  const file = cached(url)
  return file.exists ? file.uri : null
}

const downloads = new Map<string, Promise<void>>()

async function fetchFile(url: string) {
  const file = cached(url)
  if (!url || file.exists) return
  // Only a complete file gets the final name; the download rejects for an error page.
  const partial = new File(`${file.uri}_download`)
  await File.downloadFileAsync(toNativeUrl(url), partial, { idempotent: true })
  await partial.move(file)
}

/** Named by a hash of the whole URL. The extension, which players rely on, comes from the last path segment. */
function cached(url: string) {
  const extension = url.replace(/[?#].*$/s, '').match(/[^/]\.([a-z\d]+)$/i)?.[1]
  return new File(Paths.cache, md5(url) + (extension ? `.${extension}` : ''))
}
