import { File, Paths } from 'expo-file-system'
import { md5 } from 'js-md5'
import { secure } from '@/platform/secure'

/** Downloads a file into the cache, unless it is there or on its way already. */
export function prefetch(url: string) {
  let download = downloads.get(url)
  if (!download) {
    download = fetchFile(url).finally(() => downloads.delete(url))
    downloads.set(url, download)
  }
  return download
}

/** The address of the cached copy, or null. */
export async function queryCache(url: string) {
  const file = cached(url)
  return file.exists ? file.uri : null
}

const downloads = new Map<string, Promise<void>>()

async function fetchFile(url: string) {
  const file = cached(url)
  if (!url || file.exists) return
  // Only a complete file gets the name that is looked for. An error page is none: the download fails for it.
  // Addresses with blanks or Chinese letters in them are mended, as in browsers: Android takes them as they are.
  const partial = new File(`${file.uri}_download`)
  await File.downloadFileAsync(new URL(secure(url)).href, partial, { idempotent: true })
  await partial.move(file)
}

/** Named by the whole address; the ending, which players go by, comes from its last path segment. */
function cached(url: string) {
  const extension = url.replace(/[?#].*$/s, '').match(/[^/]\.([a-z\d]+)$/i)?.[1]
  return new File(Paths.cache, md5(url) + (extension ? `.${extension}` : ''))
}
