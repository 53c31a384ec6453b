import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import type { HtmlFrameProps } from './HtmlFrame'

/**
 * Foreign HTML in a sandboxed frame: its scripts do not run, it cannot send forms or lead the client away. Only so may
 * it count as of the client's own origin, which lets the client measure it and follow its links.
 */
export function HtmlFrame({ html, onHeight, onLink, style }: HtmlFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  /** Safari keeps all events of a frame without scripts from us: there its links are pressed through covers of the same size. */
  const [covers, setCovers] = useState<{ link: HTMLAnchorElement; box: DOMRect }[]>([])
  const tell = useEffectEvent((page: Document) => {
    onHeight(Math.ceil(page.body.getBoundingClientRect().height))
    if (!isHeard(page)) setCovers(linksOf(page))
  })
  const press = (link: HTMLAnchorElement) => {
    const page = link.ownerDocument
    const place = link.getAttribute('href')?.match(/^#(.*)/)?.[1]
    if (place !== undefined) (page.getElementById(place) ?? page.getElementsByName(place)[0])?.scrollIntoView()
    else onLink(link.href)
  }
  const follow = useEffectEvent(press)

  const watch = useEffectEvent((page: Document) => {
    // Not every height is told, or a page that is as high as its window and a little more would grow for ever.
    const states = new Map<Element, unknown>()
    const observer = new ResizeObserver(entries => {
      // While its page lies under another one it has no width, and keeps its height.
      if (!page.body.clientWidth) return
      const changed = entries.filter(({ target }) => states.get(target) !== stateOf(target))
      for (const { target } of changed) states.set(target, stateOf(target))
      if (changed.length) tell(page)
    })
    for (const part of [page.body, ...page.querySelectorAll('img, details')]) observer.observe(part)

    page.addEventListener('click', event => {
      // An element of the frame is no instance of this window's classes.
      const link = (event.target as Element).closest<HTMLAnchorElement>('a[href]')
      if (!link) return
      event.preventDefault()
      follow(link)
    })
  })

  useEffect(() => {
    // The frame's own load event waits for its last picture; the text is there long before.
    const timer = setInterval(() => {
      const page = frame.current?.contentDocument
      if (page?.URL !== 'about:srcdoc' || page.readyState === 'loading') return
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
      {covers.map(({ link, box: { x, y, width, height } }, index) => (
        <Pressable
          key={index}
          accessibilityRole="link"
          label={link.textContent}
          style={{ position: 'absolute', left: x, top: y, width, height }}
          onPress={() => press(link)}
        />
      ))}
    </View>
  )
}

/** What decides about the page's height: a picture that has come, an opened detail, another width. */
const stateOf = (element: Element): unknown =>
  'naturalHeight' in element ? element.naturalHeight : 'open' in element ? element.open : element.clientWidth

function isHeard(page: Document) {
  let isTold = false
  page.addEventListener('probe', () => {
    isTold = true
  })
  page.dispatchEvent(new Event('probe'))
  return isTold
}

/** A text over two lines has two boxes; a picture is higher than the line that it stands in. */
const linksOf = (page: Document) =>
  [...page.querySelectorAll<HTMLAnchorElement>('a[href]')].flatMap(link =>
    [link, ...link.querySelectorAll('img')].flatMap(part => [...part.getClientRects()].map(box => ({ link, box }))),
  )
