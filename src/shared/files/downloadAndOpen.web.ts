import { webAddress } from '@/core/links'
import { Toast } from '@/kit/Toast'
import { confirm } from '@/shared/dialogs/dialogs'
import { fileNameOf } from './fileName'

/** What has been downloaded, by its address: another look at it asks for nothing. */
const downloaded = new Map<string, Blob>()

/** Hands a file to the browser's downloads, or to other apps where the browser can. */
export async function downloadAndOpen(url: string, name = fileNameOf(url)) {
  const address = webAddress(url)
  // A script would run as a page of the client's own.
  if (!address) return void Toast.fail('下载失败')
  const done = Toast.loading('加载中...', 0)
  try {
    const file = downloaded.get(address) ?? (await download(address))
    downloaded.set(address, file)
    await share(file, name)
  } catch (error) {
    // Another site may forbid reading its file; the browser can still show it.
    const isForbidden = error instanceof TypeError && navigator.onLine && new URL(address).origin !== location.origin
    if (!isForbidden) return void Toast.fail('下载失败')
    done()
    // Safari opens pages only in a press, which is over by now: it takes another one.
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
    // Anything but the user's own "no" means that the tap was too long ago.
    if (outcome === undefined || outcome === 'AbortError') return
  }
  const link = document.createElement('a')
  link.href = URL.createObjectURL(blob)
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
