import { Toast } from '@/kit/Toast'
import { copyText } from '@/platform/copyText'
import { type SharedLink, shareLink } from '@/platform/shareLink'
import { confirm } from '@/shared/dialogs/dialogs'

/** By the system's own sheet; where a browser has none to give, the link is there to be pasted. */
export async function handOver({ title, text, url }: SharedLink) {
  if (await shareLink?.({ title, text, url })) return
  let isCopied = await copyText(url)
  if (!isCopied) {
    // Safari copies only within a press, and the one on the button may have had to wait for an answer.
    if (!(await confirm('复制链接', url, { okText: '复制' }))) return
    isCopied = await copyText(url)
  }
  if (isCopied) Toast.success('链接已复制，快去分享吧', 2)
  else Toast.fail('复制失败', 2)
}
