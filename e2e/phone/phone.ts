import { startEngine } from './engine'
import { type Frame, isInput, isPage, type Size } from './layout'
import type { Said } from './messages'
import { createScreen, type Found, isScroller, isStack, middleOf, type Point, type Wanted } from './screen'

export type System = 'android' | 'ios'
export type Look = {
  /** Of the window; an ordinary phone's, when nothing is said. */
  size?: Size
  /** How much larger somebody has made the letters. */
  letters?: number
  /** The height of the keyboard. */
  keyboard?: number
}
type Setting = Look & {
  system: System
  /** The client's code for it. */
  bundle: string
  /** The way to the mall. */
  fetch: (url: string, init: RequestInit) => Promise<Response>
  /** What opens the client, in place of its icon. */
  link?: string
  /** What the client has kept of its last run. */
  stored: Record<string, string>
  refusesAll?: boolean
}
export type Phone = Awaited<ReturnType<typeof startPhone>>

/** A phone without a phone: the client's own code, seen and touched as somebody does who holds it. */
export async function startPhone({ system, bundle, fetch, link, stored, refusesAll, ...look }: Setting) {
  const { size = { width: 390, height: 844 }, letters = 1, keyboard = 336 } = look
  const isIOS = system === 'ios'
  const insets = isIOS ? { top: 47, right: 0, bottom: 34, left: 0 } : { top: 24, right: 0, bottom: 16, left: 0 }
  const screen = await createScreen(size, insets, letters)
  /** The one that is typed into. */
  let field: number | undefined
  let requests = 0
  let hasOpened = true
  let hasLeft = false
  let isPlaying = false
  const handedOver: string[] = []
  const errors: string[] = []

  const { tell, run: pause, end } = startEngine(bundle, hear, () => requests > 0)
  const fire = (tag: number, event: string, payload: object = {}) => tell({ fire: event, tag, payload })

  function hear(message: Said) {
    if ('begin' in message) return { isIOS, dimensions: dimensions(), insets, link, stored, refusesAll }
    if ('place' in message) return screen.placeOf(screen.frames.get(message.place))
    if ('shown' in message) show(message)
    else if ('request' in message) send(message)
    else if ('command' in message) obey(message)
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
  async function send({ call, request: { url, method, headers, body } }: Extract<Said, { call: number }>) {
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

  // ── what a phone tells of its views ──
  const show = ({ shown, fresh }: Extract<Said, { shown: number[] }>) => layOut(() => screen.show(shown, fresh))
  function layOut(change: () => void) {
    const before = screen.frames
    change()
    for (const [tag, frame] of screen.frames) tellOf(frame, before.get(tag))
    const typedInto = screen.frames.get(field ?? 0)
    if (!isOnTop(typedInto)) focus(undefined)
    else if (typedInto) keepInView(typedInto, before)
  }
  function tellOf({ view, x, y, width, height }: Frame, old?: Frame) {
    const { tag, name, props } = view
    const isMoved = !(old && old.x === x && old.y === y && old.width === width && old.height === height)
    if (isMoved && props.onLayout) fire(tag, 'topLayout', { layout: { x, y, width, height } })
    if (isMoved && name === 'RNCSafeAreaProvider') fire(tag, 'topInsetsChange', { insets, frame: { x: 0, y: 0, width, height } })
    // Phones go there whenever it changes, not only at first.
    const offset = props.contentOffset as Point | undefined
    if (offset && JSON.stringify(offset) !== JSON.stringify(old?.view.props.contentOffset)) scrollTo(tag, offset)
    if (old) return
    // There is no way to other sites.
    if (name === 'RNCWebView' && (props.newSource as { uri?: string }).uri) fire(tag, 'topLoadingError', {})
    if (props.autoFocus) focus(tag)
    if (props.onLoad) fire(tag, 'topLoad', { source: { width: 300, height: 300 } })
    if (isPage(view)) for (const event of ['topWillAppear', 'topAppear']) fire(tag, event)
  }
  const isOnTop = (frame?: Frame): boolean =>
    frame !== undefined &&
    (!frame.parent || ((!isStack(frame.parent.view) || frame === frame.parent.children.at(-1)) && isOnTop(frame.parent)))

  // ── scrolling ──
  function scrollTo(tag: number, { x, y }: Point) {
    const frame = screen.frames.get(tag)
    // What is hidden stays where it is.
    if (!frame?.width) return
    const content = contentOf(frame)
    const limit = (wish: number, length: number) => Math.max(0, Math.min(wish, length))
    screen.offsets.set(tag, { x: limit(x, content.width - frame.width), y: limit(y, content.height - frame.height) })
    tellScroll(frame, 'topScroll')
  }
  const tellScroll = (frame: Frame, event: string) =>
    fire(frame.view.tag, event, {
      contentOffset: screen.offsetOf(frame),
      contentSize: contentOf(frame),
      layoutMeasurement: { width: frame.width, height: frame.height },
      // An iPhone's list asks for the touch, Android's has taken it.
      ...(!isIOS && { responderIgnoreScroll: true }),
    })
  /** Where the keyboard takes room from a page, the field stays in view; on iPhones none of several lines. */
  function keepInView(frame: Frame, before: Map<number, Frame>) {
    let y = 0
    let list: Frame | undefined = frame
    for (; list && !isScroller(list.view); list = list.parent) y += list.y
    if (!list || list.height === before.get(list.view.tag)?.height || frame.view.name.includes('Multiline')) return
    const offset = screen.offsetOf(list)
    scrollTo(list.view.tag, { ...offset, y: Math.max(y + frame.height - list.height, Math.min(offset.y, y)) })
  }
  function obey({ command, tag, given }: Extract<Said, { command: string }>) {
    if (command === 'focus') focus(tag)
    else if (command === 'blur' && field === tag) focus(undefined)
    else if (command === 'scrollTo') {
      scrollTo(tag, { x: Number(given[0]), y: Number(given[1]) })
      const frame = screen.frames.get(tag)
      // One that takes its time ends like a finger's.
      if (given[2] && frame) tellScroll(frame, 'topMomentumScrollEnd')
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
    // Only iPhones tell beforehand.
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

  // ── fingers ──
  function touch({ view, frame }: Found, event: string, { x, y }: Point) {
    const place = screen.placeOf(frame)
    const finger = { identifier: 0, target: view.tag, pageX: x, pageY: y, locationX: x - place.x, locationY: y - place.y }
    const touches = /Start|Move/.test(event) ? [finger] : []
    fire(view.tag, event, { ...finger, touches, changedTouches: [finger], targetTouches: touches })
  }
  async function until<Found>(find: () => Found | undefined, wanted: Wanted) {
    for (let waited = 0; waited < 8000; waited += 50) {
      const found = find()
      if (found) return found
      await pause(50)
    }
    throw new Error(`Not to be seen: ${wanted}. There is: ${screen.texts().join(' | ')}`)
  }
  const waitFor = (wanted: Wanted) => until(() => (hasOpened ? screen.find(wanted) : undefined), wanted)

  tell({ run: 'PeltoMobile' })
  return {
    screen,
    errors,
    pause,
    end,
    waitFor,
    shows: (wanted: Wanted) => screen.find(wanted) !== undefined,
    /** Whether the phone shows something else now. */
    hasLeft: () => hasLeft,
    /** Whether a film is to be heard. */
    isPlaying: () => isPlaying,
    /** What the client has left to the phone: addresses for a browser or a store, links for other apps. */
    handedOver,
    async tap(wanted: Wanted) {
      await waitFor(wanted)
      // What has just come takes no press at first, which might be the second tap of a double one.
      await pause(1000)
      const found = await waitFor(wanted)
      touch(found, 'topTouchStart', middleOf(found.box))
      await pause(60)
      touch(found, 'topTouchEnd', middleOf(found.box))
      if (isInput(found.view)) focus(found.view.tag)
      await pause(50)
    },
    /** As a finger does that is not sure of the first tap: the second one meets whatever has come there. */
    async tapTwice(wanted: Wanted, interval = 200) {
      const point = middleOf((await waitFor(wanted)).box)
      await this.tap(wanted)
      await pause(interval - 50)
      const found = screen.hit(point)
      for (const event of found ? ['topTouchStart', 'topTouchEnd'] : []) touch(found!, event, point)
      await pause(500)
    },
    /** Into a field, in place of what it holds. */
    async type(wanted: Wanted, text: string) {
      await this.tap(wanted)
      if (!field) throw new Error(`${wanted} takes no text`)
      const change = { text, eventCount: (screen.typed.get(field)?.eventCount ?? 0) + 1 }
      screen.typed.set(field, change)
      fire(field, 'topChange', change)
      await pause(50)
    },
    /** By a link in an article or another piece of foreign HTML. */
    async follow(url: string) {
      const article = await until(() => [...screen.frames.values()].findLast(({ view }) => view.name === 'RNCWebView'), url)
      fire(article.view.tag, 'topShouldStartLoadWithRequest', { url })
      await pause(500)
    },
    /** Draws a finger over something, and scrolls what it stands in so far. */
    async scroll(wanted: Wanted, { x = 0, y = 0 }: Partial<Point>) {
      const found = await waitFor(wanted)
      let list: Frame | undefined = found.frame
      while (list && !(isScroller(list.view) && isHorizontal(list) === (x !== 0))) list = list.parent
      if (!list) throw new Error(`Nothing scrolls at ${wanted}`)
      const from = middleOf(found.box)
      touch(found, 'topTouchStart', from)
      touch(found, 'topTouchMove', { x: from.x - Math.sign(x) * 20, y: from.y - Math.sign(y) * 20 })
      if (!isIOS) touch(found, 'topTouchCancel', from)
      tellScroll(list, 'topScrollBeginDrag')
      const steps = Math.ceil(Math.abs(x + y) / 60)
      for (let step = 0; step < steps; step++) {
        await pause(16)
        const offset = screen.offsetOf(list)
        scrollTo(list.view.tag, { x: offset.x + x / steps, y: offset.y + y / steps })
      }
      if (isIOS) touch(found, 'topTouchEnd', from)
      for (const event of ['topScrollEndDrag', 'topMomentumScrollBegin', 'topMomentumScrollEnd']) tellScroll(list, event)
      await pause(300)
    },
    /** Android's key, which an open keyboard takes first; on an iPhone the swipe from the left edge. */
    async back() {
      await pause(500)
      if (isIOS) {
        let pages = screen.hit({ x: 4, y: screen.size.height / 2 })?.frame
        while (pages && !(isStack(pages.view) && pages.children.length > 1)) pages = pages.parent
        // The phone takes the page away, and tells afterwards.
        if (pages) fire(pages.children.at(-1)!.view.tag, 'topDismissed', { dismissCount: 1 })
      } else if (screen.keyboard) setKeyboard(0)
      else tell({ emit: 'hardwareBackPress' })
      await pause(500)
    },
    /** Folds, unfolds or turns the phone, or shares its screen with another app. */
    async resize(to: Size) {
      layOut(() => {
        screen.size = to
        screen.layOut()
      })
      tell({ emit: 'didUpdateDimensions', value: dimensions() })
      await pause(500)
    },
    /** Another app is in front for so many milliseconds. */
    async putAway(duration: number) {
      for (const app_state of ['background', 'active']) {
        tell({ emit: 'appStateDidChange', value: { app_state } })
        await pause(app_state === 'active' ? 500 : duration)
      }
    },
    /** By a link that is pressed in another app: a path of the client, or a whole address. */
    async open(link: string) {
      tell({ emit: 'url', value: { url: link.includes('://') ? link : `vorq://${link}` } })
      await pause(500)
    },
  }
}

/** What moves in a list; an iPhone's sign of refreshing stands beside it. */
const contentOf = ({ children }: Frame) => {
  const { width, height } = children.find(({ view }) => !/Refresh/.test(view.name)) ?? { width: 0, height: 0 }
  return { width, height }
}
const isHorizontal = ({ view: { name, props } }: Frame) => name.includes('Horizontal') || props.flexDirection === 'row'
