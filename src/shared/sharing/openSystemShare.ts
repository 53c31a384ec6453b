import { Toast } from '@/kit/Toast'
import { copyText } from '@/platform/copyText'
import { type SharedLink, shareLink } from '@/platform/shareLink'
import { confirm } from '@/shared/dialogs/dialogs'

/** Opens the system's share sheet. Copies the link if the browser has none. */
export async function openSystemShare({ title, text, url }: SharedLink) {
  if (await shareLink?.({ title, text, url })) return
  let isCopied = await copyText(url)
  if (!isCopied) {
    // Safari only copies during a user gesture, which may have expired while waiting for a response.
    if (!(await confirm('复制链接', url, { okText: '复制' }))) return
    isCopied = await copyText(url)
  }
  if (isCopied) Toast.success('链接已复制，快去分享吧', 2)
  else Toast.fail('复制失败', 2)
}
