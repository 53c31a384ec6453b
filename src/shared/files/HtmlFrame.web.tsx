import { useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import type { HtmlFrameProps } from './HtmlFrame'

/**
 * Foreign HTML in a sandboxed frame: its scripts do not run, it cannot send forms or lead the client away. Only so may
 * it count as of the client's own origin, which lets the client measure it and follow its links.
 */
export function HtmlFrame({ html, onHeight, onLink, style }: HtmlFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const tell = useEffectEvent((page: Document) => onHeight(Math.ceil(page.body.getBoundingClientRect().height)))
  const follow = useEffectEvent(onLink)

  const watch = useEffectEvent((page: Document) => {
    // A picture that has come, an opened detail, another width; not every height, or a page that is as high as its window
    // and a little more would grow for ever.
    page.addEventListener('load', () => tell(page), true)
    page.addEventListener('toggle', () => tell(page), true)
    let width = 0
    new ResizeObserver(() => {
      // While its page lies under another one it has no width, and keeps its height.
      if (!page.body.clientWidth || width === page.body.clientWidth) return
      width = page.body.clientWidth
      tell(page)
    }).observe(page.body)

    page.addEventListener('click', event => {
      // An element of the frame is no instance of this window's classes.
      const link = (event.target as Element).closest<HTMLAnchorElement>('a[href]')
      if (!link) return
      event.preventDefault()
      const place = link.getAttribute('href')?.match(/^#(.*)/)?.[1]
      if (place !== undefined) (page.getElementById(place) ?? page.getElementsByName(place)[0])?.scrollIntoView()
      else follow(link.href)
    })
  })

  useEffect(() => {
    // The frame's own load event waits for its last picture; the text is there long before.
    const timer = setInterval(() => {
      const page = frame.current?.contentDocument
      if (page?.URL !== 'about:srcdoc' || !page.body) return
      clearInterval(timer)
      watch(page)
    }, 30)
    return () => clearInterval(timer)
  }, [html])

  return (
    <View style={style}>
      <iframe
        key={html}
        ref={frame}
        title="图文内容"
        // Where a browser keeps the press from us, the link opens in a window that is as locked up as this frame.
        srcDoc={`<!DOCTYPE html><base target="_blank">${html}`}
        sandbox="allow-same-origin allow-popups"
        style={{ flex: 1, border: 'none' }}
      />
    </View>
  )
}
