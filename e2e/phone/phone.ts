import { startEngine } from './engine'
import { type Frame, isContainer, isInput, isPage, type Size, textOf } from './layout'
import type { MessageFromClient } from './messages'
import { createScreen, type Found, isScroller, isStack, middleOf, type Point, type Wanted } from './screen'

export type System = 'android' | 'ios'
export type Look = {
  /** Window size. By default that of an average phone. */
  size?: Size
  /** Scale of the system's font size. */
  letters?: number
  /** Height of the keyboard. */
  keyboard?: number
}
type Setting = Look & {
  system: System
  /** The client's bundle. */
  bundle: string
  /** Requests to the backend. */
  fetch: (url: string, init: RequestInit) => Promise<Response>
  /** Link that opens the client, instead of its icon. */
  link?: string
  /** Storage from the last run. */
  stored: Record<string, string>
  refusesAll?: boolean
}
export type Phone = Awaited<ReturnType<typeof startPhone>>

/** Simulates a phone that runs the client's code. Tests see and touch what a user would. */
export async function startPhone({ system, bundle, fetch, link, stored, refusesAll, ...look }: Setting) {
  const { size = { width: 390, height: 844 }, letters = 1, keyboard = 336 } = look
  const isIOS = system === 'ios'
  const insets = isIOS ? { top: 47, right: 0, bottom: 34, left: 0 } : { top: 24, right: 0, bottom: 16, left: 0 }
  const screen = await createScreen(size, insets, letters)
  /** The focused input. */
  let field: number | undefined
  let requests = 0
  let hasOpened = true
  let hasLeft = false
  let isPlaying = false
  const handedOver: string[] = []
  const errors: string[] = []

  const { tell, run: pause, end } = startEngine(bundle, handleMessage, () => requests > 0)
  const fire = (tag: number, event: string, payload: object = {}) => tell({ fire: event, tag, payload })

  function handleMessage(message: MessageFromClient) {
    if ('begin' in message) return { isIOS, dimensions: dimensions(), insets, link, stored, refusesAll }
    if ('place' in message) return screen.placeOf(screen.frames.get(message.place))
    if ('shown' in message) show(message)
    else if ('request' in message) send(message)
    else if ('command' in message) runCommand(message)
    else if ('error' in message) errors.push([message.error, ...(message.stack?.split('\n').slice(0, 8) ?? [])].join('\n'))
    else if ('hasOpened' in message) hasOpened = message.hasOpened
    else if ('left' in message) hasLeft = true
    else if ('isPlaying' in message) isPlaying = message.isPlaying
    else if ('handedOver' in message) handedOver.push(message.handedOver)
  }
  function dimensions() {
    const window = { ...screen.size, scale: 3, fontScale: letters }
    const pixels = { ...window, width: window.width * 3, height: window.height * 3 }
    return isIOS ? { window, screen: window } : { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels }
  }
  async function send({ call, request: { url, method, headers, body } }: Extract<MessageFromClient, { call: number }>) {
    requests++
    try {
      const response = await fetch(url, { method, headers, body: body && Buffer.from(body, 'latin1') })
      const answer = { status: response.status, headers: [...response.headers], url, body: await response.text() }
      tell({ call, answer })
    } catch (error) {
      tell({ call, error: String(error) })
    }
    requests--
  }

  // ── layout events ──
  const show = ({ shown, fresh }: Extract<MessageFromClient, { shown: number[] }>) => layOut(() => screen.show(shown, fresh))
  function layOut(change: () => void) {
    const before = screen.frames
    change()
    for (const [tag, frame] of screen.frames) reportLayout(frame, before.get(tag))
    const typedInto = screen.frames.get(field ?? 0)
    if (!isOnTop(typedInto)) focus(undefined)
    else if (typedInto) keepInView(typedInto, before)
  }
  function reportLayout({ view, x, y, width, height }: Frame, old?: Frame) {
    const { tag, name, props } = view
    // Phones may crash or stop responding when that happens.
    if (old && view.children.length && isContainer(view) !== isContainer(old.view))
      errors.push(`All native views inside this one move, unless it has collapsable={false}: ${textOf(view).slice(0, 50)}`)
    const isMoved = !(old && old.x === x && old.y === y && old.width === width && old.height === height)
    if (isMoved && props.onLayout) fire(tag, 'topLayout', { layout: { x, y, width, height } })
    if (isMoved && name === 'RNCSafeAreaProvider') fire(tag, 'topInsetsChange', { insets, frame: { x: 0, y: 0, width, height } })
    // Phones apply every change of `contentOffset`, not only the initial value.
    const offset = props.contentOffset as Point | undefined
    if (offset && JSON.stringify(offset) !== JSON.stringify(old?.view.props.contentOffset)) scrollTo(tag, offset)
    if (old) return
    // Other sites are not available.
    if (name === 'RNCWebView' && (props.newSource as { uri?: string }).uri) fire(tag, 'topLoadingError', {})
    if (props.autoFocus) focus(tag)
    if (props.onLoad) fire(tag, 'topLoad', { source: { width: 300, height: 300 } })
    if (isPage(view)) for (const event of ['topWillAppear', 'topAppear']) fire(tag, event)
  }
  const isOnTop = (frame?: Frame): boolean =>
    frame !== undefined &&
    (!frame.parent || ((!isStack(frame.parent.view) || frame === frame.parent.children.at(-1)) && isOnTop(frame.parent)))

  // ── scrolling ──
  function scrollTo(tag: number, { x, y }: Point, isReported = true) {
    const frame = screen.frames.get(tag)
    // Hidden views do not scroll.
    if (!frame?.width) return
    const content = contentOf(frame)
    const limit = (wish: number, length: number) => Math.max(0, Math.min(wish, length))
    const before = screen.offsetOf(frame)
    const offset = { x: limit(x, content.width - frame.width), y: limit(y, content.height - frame.height) }
    if (offset.x === before.x && offset.y === before.y) return
    screen.offsets.set(tag, offset)
    if (isReported) reportScroll(frame, 'topScroll')
    return frame
  }
  /** Moves a released scroll view to its next stop. iOS ignores `disableIntervalMomentum` for offsets, and skips a stop. */
  function snap(list: Frame, direction: number) {
    const { snapToInterval: interval, snapToOffsets: stops = [], disableIntervalMomentum }: Snapping = list.view.props
    const { x, y } = screen.offsetOf(list)
    const nearest = stops.findLastIndex((stop, index) => x + y >= (stop + (stops[index - 1] ?? stop)) / 2)
    const offset = interval
      ? Math.round((x + y) / interval) * interval
      : (stops[nearest + (isIOS && disableIntervalMomentum ? direction : 0)] ?? stops[nearest])
    if (offset !== undefined) scrollTo(list.view.tag, isHorizontal(list) ? { x: offset, y: 0 } : { x: 0, y: offset })
  }
  const reportScroll = (frame: Frame, event: string) =>
    fire(frame.view.tag, event, {
      contentOffset: screen.offsetOf(frame),
      contentSize: contentOf(frame),
      layoutMeasurement: { width: frame.width, height: frame.height },
      // On iOS the list asks to handle the touch, on Android it already does.
      ...(!isIOS && { responderIgnoreScroll: true }),
    })
  /** Keeps the focused input in view when the keyboard opens, except for multi-line ones on iOS. */
  function keepInView(frame: Frame, before: Map<number, Frame>) {
    let y = 0
    let list: Frame | undefined = frame
    for (; list && !isScroller(list.view); list = list.parent) y += list.y
    if (!list || list.height === before.get(list.view.tag)?.height || frame.view.name.includes('Multiline')) return
    const offset = screen.offsetOf(list)
    scrollTo(list.view.tag, { ...offset, y: Math.max(y + frame.height - list.height, Math.min(offset.y, y)) })
  }
  function runCommand({ command, tag, given }: Extract<MessageFromClient, { command: string }>) {
    if (command === 'focus') focus(tag)
    else if (command === 'blur' && field === tag) focus(undefined)
    else if (command === 'scrollTo') {
      const moved = scrollTo(tag, { x: Number(given[0]), y: Number(given[1]) })
      // An animated scroll ends with the same event as a swipe, and on iOS so does a jump.
      if (moved && (given[2] || isIOS)) reportScroll(moved, 'topMomentumScrollEnd')
    } else if (command === 'scrollToEnd') scrollTo(tag, { x: Infinity, y: Infinity })
    else if (command === 'setTextAndSelection' && typeof given[1] === 'string')
      screen.typed.set(tag, { text: given[1], eventCount: Number(given[0]) })
  }

  // ── typing ──
  function setKeyboard(height: number) {
    if (screen.keyboard === height) return
    screen.keyboard = height
    const endCoordinates = { screenX: 0, screenY: screen.size.height - height, width: screen.size.width, height }
    const move = height ? 'Show' : 'Hide'
    const duration = isIOS ? 250 : 0
    const value = { endCoordinates, duration, easing: 'keyboard' }
    // Only iOS announces the keyboard before it moves.
    for (const name of isIOS ? ['WillChangeFrame', `Will${move}`] : []) tell({ emit: `keyboard${name}`, value })
    tell({ emit: `keyboardDid${move}`, value, after: duration })
  }
  function focus(tag: number | undefined) {
    if (field && field !== tag)
      for (const event of ['topEndEditing', 'topBlur']) fire(field, event, { text: screen.typed.get(field)?.text ?? '' })
    if (tag && field !== tag) fire(tag, 'topFocus')
    field = tag
    setKeyboard(tag ? keyboard : 0)
  }

  // ── touches ──
  /** The last finger touches the screen or leaves it, or all of them move. */
  function touch({ view, frame }: Found, event: string, ...fingers: Point[]) {
    const place = screen.placeOf(frame)
    const all = fingers.map(({ x, y }, identifier) => {
      return { identifier, target: view.tag, pageX: x, pageY: y, locationX: x - place.x, locationY: y - place.y }
    })
    const touches = /Start|Move/.test(event) ? all : all.slice(0, -1)
    const changedTouches = event.includes('Move') ? all : all.slice(-1)
    fire(view.tag, event, { ...changedTouches[0], touches, changedTouches, targetTouches: touches })
  }
  async function waitUntil<Found>(find: () => Found | undefined, wanted: Wanted) {
    for (let waited = 0; waited < 8000; waited += 50) {
      const found = find()
      if (found) return found
      await pause(50)
    }
    throw new Error(`Not visible: ${wanted}. Visible: ${screen.texts().join(' | ')}`)
  }
  const waitFor = (wanted: Wanted) => waitUntil(() => (hasOpened ? screen.find(wanted) : undefined), wanted)

  tell({ run: 'PeltoMobile' })
  return {
    screen,
    errors,
    pause,
    end,
    waitFor,
    shows: (wanted: Wanted) => screen.find(wanted) !== undefined,
    /** Whether the phone shows another app. */
    hasLeft: () => hasLeft,
    /** Whether a video is playing. */
    isPlaying: () => isPlaying,
    /** URLs and links that the client has opened in other apps. */
    handedOver,
    async tap(wanted: Wanted) {
      await waitFor(wanted)
      // New content ignores presses at first, since they might be the second tap of a double tap.
      await pause(1000)
      const found = await waitFor(wanted)
      touch(found, 'topTouchStart', middleOf(found.box))
      await pause(60)
      touch(found, 'topTouchEnd', middleOf(found.box))
      if (isInput(found.view)) focus(found.view.tag)
      await pause(50)
    },
    /** A quick double tap. The second tap hits whatever is in the same place. */
    async tapTwice(wanted: Wanted, interval = 200) {
      const point = middleOf((await waitFor(wanted)).box)
      await this.tap(wanted)
      await pause(interval - 50)
      const found = screen.hit(point)
      for (const event of found ? ['topTouchStart', 'topTouchEnd'] : []) touch(found!, event, point)
      await pause(500)
    },
    /** Spreads two fingers. The first one has already begun to scroll. They leave the screen one after the other. */
    async spread(wanted: Wanted) {
      const found = await waitFor(wanted)
      let list: Frame | undefined = found.frame
      while (list && !isScroller(list.view)) list = list.parent
      const { x, y } = middleOf(found.box)
      for (const [event, ...fingers] of [
        ['topTouchStart', 0],
        ['topTouchStart', 0, 50],
        ['topTouchMove', 0, 100],
        ['topTouchEnd', 0, 100],
        ['topTouchMove', 1],
        ['topTouchEnd', 1],
      ] as const) {
        touch(found, event, ...fingers.map(offset => ({ x: x + offset, y })))
        if (list && event === 'topTouchStart' && fingers.length > 1) {
          reportScroll(list, 'topScrollBeginDrag')
          scrollTo(list.view.tag, { x: 20, y: 0 })
        }
        await pause(50)
      }
      await pause(500)
    },
    /** Replaces the text of an input. */
    async type(wanted: Wanted, text: string) {
      await this.tap(wanted)
      if (!field) throw new Error(`${wanted} is not an input`)
      const change = { text, eventCount: (screen.typed.get(field)?.eventCount ?? 0) + 1 }
      screen.typed.set(field, change)
      fire(field, 'topChange', change)
      await pause(50)
    },
    /** Follows a link in an article or other embedded HTML. */
    async follow(url: string) {
      const article = await waitUntil(() => [...screen.frames.values()].findLast(({ view }) => view.name === 'RNCWebView'), url)
      fire(article.view.tag, 'topShouldStartLoadWithRequest', { url })
      await pause(500)
    },
    /** Swipes across an element to scroll its container. */
    async scroll(wanted: Wanted, { x = 0, y = 0 }: Partial<Point>) {
      const found = await waitFor(wanted)
      let list: Frame | undefined = found.frame
      while (list && !(isScroller(list.view) && isHorizontal(list) === (x !== 0))) list = list.parent
      if (!list) throw new Error(`Nothing scrolls at ${wanted}`)
      const from = middleOf(found.box)
      touch(found, 'topTouchStart', from)
      touch(found, 'topTouchMove', { x: from.x - Math.sign(x) * 20, y: from.y - Math.sign(y) * 20 })
      if (!isIOS) touch(found, 'topTouchCancel', from)
      reportScroll(list, 'topScrollBeginDrag')
      const { scrollEventThrottle = 0 }: { scrollEventThrottle?: number } = list.view.props
      const steps = Math.ceil(Math.abs(x + y) / 60)
      for (let step = 0; step < steps; step++) {
        await pause(16)
        const offset = screen.offsetOf(list)
        // Android drops events that follow too soon, even the last one.
        const isReported = isIOS || (step * 16) % Math.max(16, scrollEventThrottle) < 16
        const moved = scrollTo(list.view.tag, { x: offset.x + x / steps, y: offset.y + y / steps }, isReported)
        // At the end, a list on iOS bounces.
        if (isIOS && !moved) reportScroll(list, 'topScroll')
      }
      if (isIOS) touch(found, 'topTouchEnd', from)
      for (const event of ['topScrollEndDrag', 'topMomentumScrollBegin']) reportScroll(list, event)
      snap(list, Math.sign(x + y))
      reportScroll(list, 'topMomentumScrollEnd')
      await pause(300)
    },
    /** The back button on Android, which first closes an open keyboard, or the swipe from the left edge on iOS. */
    async back() {
      await pause(500)
      if (isIOS) {
        let pages = screen.hit({ x: 4, y: screen.size.height / 2 })?.frame
        while (pages && !(isStack(pages.view) && pages.children.length > 1)) pages = pages.parent
        // iOS removes the page itself, and reports it afterwards.
        if (pages) fire(pages.children.at(-1)!.view.tag, 'topDismissed', { dismissCount: 1 })
      } else if (screen.keyboard) setKeyboard(0)
      else tell({ emit: 'hardwareBackPress' })
      await pause(500)
    },
    /** Folds or rotates the phone, or splits its screen. */
    async resize(to: Size) {
      layOut(() => {
        screen.size = to
        screen.layOut()
      })
      tell({ emit: 'didUpdateDimensions', value: dimensions() })
      await pause(500)
    },
    /** Moves the client to the background for this many milliseconds. */
    async putAway(duration: number) {
      for (const app_state of ['background', 'active']) {
        tell({ emit: 'appStateDidChange', value: { app_state } })
        await pause(app_state === 'active' ? 500 : duration)
      }
    },
    /** Opens the client by a link from another app: a path of the client, or a complete URL. */
    async open(link: string) {
      tell({ emit: 'url', value: { url: link.includes('://') ? link : `vorq://${link}` } })
      await pause(500)
    },
  }
}

type Snapping = { snapToOffsets?: number[]; snapToInterval?: number; disableIntervalMomentum?: boolean }

/** The scrolled content, without the refresh indicator of iOS. */
const contentOf = ({ children }: Frame) => {
  const { width, height } = children.find(({ view }) => !/Refresh/.test(view.name)) ?? { width: 0, height: 0 }
  return { width, height }
}
const isHorizontal = ({ view: { name, props } }: Frame) => name.includes('Horizontal') || props.flexDirection === 'row'
