import { useIsFocused } from '@react-navigation/native'
import { useRef } from 'react'
import { useEnv } from '@/core/environment'
import { formatUrl } from '@/core/formatUrl'
import { errorModal } from '@/shared/dialogs/dialogs'
import { jumpTo } from '@/shared/page/jumpTo'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { getQueryData } from '@/shared/page/query'
import { CodeScanner } from './CodeScanner'

/** Opens the link in a QR code. The camera is off while another page covers this one. */
export default function ScanPage() {
  const isFocused = useIsFocused()
  return <PageWrapper title="扫一扫">{isFocused && <LinkScanner />}</PageWrapper>
}

function LinkScanner() {
  const { host } = useEnv()
  // The camera keeps scanning while a code is being handled.
  const isBusy = useRef(false)
  const showError = () =>
    errorModal('提示', '格式错误', () => {
      isBusy.current = false
    })
  const handleCode = (text: string) => {
    if (isBusy.current) return
    isBusy.current = true
    jumpTo({ path: linkOf(text), host, action: 'replace', failCallback: showError })
  }
  return <CodeScanner onRead={handleCode} />
}

/** The QR code of a computer's sign-in page may use any path of the site. Only its query string counts. */
export function linkOf(text: string) {
  const { protocol, hostname, search } = formatUrl(text)
  return getQueryData(search).scenes === 'login' ? `${protocol}://${hostname}/authorized-qrcode${search}` : text
}
