import { View } from 'react-native'
import type { HtmlFrameProps } from './HtmlFrame'

/**
 * Foreign HTML in a sandboxed frame: its scripts do not run, it cannot send forms or lead the client away. Only so may
 * it count as of the client's own origin, which lets the client measure it and follow its links.
 */
export function HtmlFrame({ html, onHeight, onLink, style }: HtmlFrameProps) {
  const watch = (page: Document | null) => {
    if (!page) return
    new ResizeObserver(() => onHeight(Math.ceil(page.body.getBoundingClientRect().height))).observe(page.body)
    page.addEventListener('click', event => {
      // An element of the frame is no instance of this window's classes.
      const link = (event.target as Element).closest<HTMLAnchorElement>('a[href]')
      if (!link) return
      event.preventDefault()
      if (/^https?:/i.test(link.href)) onLink(link.href)
    })
  }
  return (
    <View style={style}>
      <iframe
        title="图文内容"
        // Where a browser keeps the press from us, the link opens in a window that is as locked up as this frame.
        srcDoc={`<!DOCTYPE html><base target="_blank">${html}`}
        sandbox="allow-same-origin allow-popups"
        style={{ flex: 1, border: 'none' }}
        onLoad={event => watch(event.currentTarget.contentDocument)}
      />
    </View>
  )
}
