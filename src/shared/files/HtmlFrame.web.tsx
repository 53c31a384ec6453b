import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import type { HtmlFrameProps } from './HtmlFrame'

/**
 * Renders untrusted HTML in a sandboxed frame. It cannot run scripts, submit forms or navigate the client. Therefore it can
 * safely share the client's origin, which allows measuring it and handling its links.
 */
export function HtmlFrame({ html, onHeight, onLink, style }: HtmlFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  /** Safari does not report events from frames without scripts, so transparent buttons cover the links there. */
  const [covers, setCovers] = useState<{ link: HTMLAnchorElement; box: DOMRect }[]>([])
  const reportHeight = useEffectEvent((page: Document) => {
    onHeight(Math.ceil(page.body.getBoundingClientRect().height))
    if (!receivesEvents(page)) setCovers(linksOf(page))
  })
  const followLink = (link: HTMLAnchorElement) => {
    const page = link.ownerDocument
    const place = link.getAttribute('href')?.match(/^#(.*)/)?.[1]
    if (place !== undefined) (page.getElementById(place) ?? page.getElementsByName(place)[0])?.scrollIntoView()
    else onLink(link.href)
  }
  const follow = useEffectEvent(followLink)

  const watch = useEffectEvent((page: Document) => {
    // Only report relevant changes. Otherwise a page slightly higher than its frame would grow forever.
    const states = new Map<Element, unknown>()
    const observer = new ResizeObserver(entries => {
      // While the page is covered it has no width; keep the height.
      if (!page.body.clientWidth) return
      const changed = entries.filter(({ target }) => states.get(target) !== stateOf(target))
      for (const { target } of changed) states.set(target, stateOf(target))
      if (changed.length) reportHeight(page)
    })
    for (const part of [page.body, ...page.querySelectorAll('img, details')]) observer.observe(part)

    page.addEventListener('click', event => {
      // `instanceof Element` is false for elements of another frame.
      const link = (event.target as Element).closest<HTMLAnchorElement>('a[href]')
      if (!link) return
      event.preventDefault()
      follow(link)
    })
    return observer
  })

  useEffect(() => {
    let observer: ResizeObserver | undefined
    // The frame's load event waits for all pictures, but the text is ready much earlier.
    const timer = setInterval(() => {
      const page = frame.current?.contentDocument
      if (page?.URL !== 'about:srcdoc' || page.readyState === 'loading') return
      clearInterval(timer)
      observer = watch(page)
    }, 30)
    return () => {
      clearInterval(timer)
      // Chrome would otherwise report an error in every frame, for as long as the client is open.
      observer?.disconnect()
    }
  }, [html])

  return (
    <View style={style}>
      <iframe
        key={html}
        ref={frame}
        title="图文内容"
        // If the browser does not report a click, the link opens in a new window with the same sandbox.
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
          onPress={() => followLink(link)}
        />
      ))}
    </View>
  )
}

/** The properties that affect the height: a loaded picture, an open `details` element, the width. */
const stateOf = (element: Element): unknown =>
  'naturalHeight' in element ? element.naturalHeight : 'open' in element ? element.open : element.clientWidth

function receivesEvents(page: Document) {
  let isTold = false
  page.addEventListener('probe', () => {
    isTold = true
  })
  page.dispatchEvent(new Event('probe'))
  return isTold
}

/** A link that wraps has several boxes, and a picture may be higher than its line. */
const linksOf = (page: Document) =>
  [...page.querySelectorAll<HTMLAnchorElement>('a[href]')].flatMap(link =>
    [link, ...link.querySelectorAll('img')].flatMap(part => [...part.getClientRects()].map(box => ({ link, box }))),
  )
