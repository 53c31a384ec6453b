import { toWebUrl } from '@/core/links'
import { Toast } from '@/kit/Toast'
import { confirm } from '@/shared/dialogs/dialogs'
import { fileNameOf } from './fileName'

/** Downloaded files by address. */
const downloaded = new Map<string, Blob>()

/** Shares a file with other apps if the browser can, otherwise saves it. */
export async function downloadAndOpen(url: string, name = fileNameOf(url)) {
  const address = toWebUrl(url)
  // A `javascript:` address would run in the client's origin.
  if (!address) return void Toast.fail('下载失败')
  const done = Toast.loading('加载中...', 0)
  try {
    const file = downloaded.get(address) ?? (await download(address))
    downloaded.set(address, file)
    await share(file, name)
  } catch (error) {
    // CORS may prevent downloading from another site, but the browser can still open the file.
    const isForbidden = error instanceof TypeError && navigator.onLine && new URL(address).origin !== location.origin
    if (!isForbidden) return void Toast.fail('下载失败')
    done()
    // Safari only opens windows during a user gesture, so another tap is needed.
    const page = window.open(address, '_blank')
    if (page) page.opener = null
    else if (await confirm('打开文件', name, { okText: '打开' })) window.open(address, '_blank', 'noopener')
  } finally {
    done()
  }
}

async function download(address: string) {
  const response = await fetch(address)
  if (!response.ok) throw new Error(`${response.status}`)
  return response.blob()
}

async function share(blob: Blob, name: string) {
  const files = [new File([blob], name, { type: blob.type })]
  if (navigator.canShare?.({ files })) {
    const outcome = await navigator.share({ files }).catch((error: Error) => error.name)
    // Any other error means that the user gesture has expired.
    if (outcome === undefined || outcome === 'AbortError') return
  }
  const link = document.createElement('a')
  link.href = URL.createObjectURL(blob)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
