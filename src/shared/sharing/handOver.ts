import { Toast } from '@/kit/Toast'
import { copyText } from '@/platform/copyText'
import { type SharedLink, shareLink } from '@/platform/shareLink'

/** By the system's own sheet; where a browser has none to give, the link is there to be pasted. */
export async function handOver({ title, text, url }: SharedLink) {
  if (await shareLink?.({ title, text, url })) return
  if (await copyText(url)) Toast.success('链接已复制，快去分享吧', 2)
  else Toast.fail('复制失败', 2)
}
