import { useIsFocused } from '@react-navigation/native'
import { useRef } from 'react'
import { useEnv } from '@/core/environment'
import { formatUrl } from '@/core/formatUrl'
import { errorModal } from '@/shared/dialogs/dialogs'
import { jumpTo } from '@/shared/page/jumpTo'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { getQueryData } from '@/shared/page/query'
import { CodeScanner } from './CodeScanner'

/** Opens what a code leads to. Under another page the camera is off. */
export default function ScanPage() {
  const isFocused = useIsFocused()
  return <PageWrapper title="扫一扫">{isFocused && <LinkScanner />}</PageWrapper>
}

function LinkScanner() {
  const { host } = useEnv()
  // The camera goes on reading while something is being done about a code.
  const isBusy = useRef(false)
  const refuse = () =>
    errorModal('提示', '格式错误', () => {
      isBusy.current = false
    })
  const read = (text: string) => {
    if (isBusy.current) return
    isBusy.current = true
    jumpTo({ path: linkOf(text), host, action: 'replace', failCallback: refuse })
  }
  return <CodeScanner onRead={read} />
}

/** The code of a computer's sign-in page may name any page of the site: what counts is its query. */
export function linkOf(text: string) {
  const { protocol, hostname, search } = formatUrl(text)
  return getQueryData(search).scenes === 'login' ? `${protocol}://${hostname}/authorized-qrcode${search}` : text
}
