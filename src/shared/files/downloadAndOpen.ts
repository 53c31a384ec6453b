import { File, Paths } from 'expo-file-system'
import { shareAsync } from 'expo-sharing'
import { prefetch, queryCache } from '@/core/fileCache'
import { toWebUrl } from '@/core/links'
import { Toast } from '@/kit/Toast'
import { startWaiting } from '@/shared/reading/startWaiting'
import { fileNameOf } from './fileName'

/** Downloads a file once, and opens the share sheet. */
export async function downloadAndOpen(url: string, name = fileNameOf(url)) {
  const address = toWebUrl(url)
  if (!address) return void Toast.fail('下载失败')
  const isWaiting = startWaiting()
  try {
    if (!(await queryCache(address))) {
      const done = Toast.loading('加载中...', 0)
      await prefetch(address).finally(done)
    }
    const path = (await queryCache(address)) ?? ''
    if (isWaiting()) await share(path, name)
  } catch {
    Toast.fail('下载失败')
  }
}

/**
 * Copies the file, so that other apps see its name instead of the cache's. Android's file module rejects brackets and "|", and
 * its sharing module fails if a "#" precedes the extension, as in "3#楼.pdf".
 */
export async function share(path: string, name: string) {
  const named = new File(Paths.cache, name.replace(/[\\/[\]|#]/g, '_'))
  await new File(path).copy(named, { overwrite: true })
  await shareAsync(named.uri, { dialogTitle: name })
}
