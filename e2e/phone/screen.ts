import { createLayout, type Frame, type Insets, isInput, isText, type Size, textOf, type View } from './layout'
import type { FreshView } from './messages'

export type Point = { x: number; y: number }
type Box = { left: number; top: number; right: number; bottom: number }
/** A visible view. `clip` is the part that its parents leave visible. Touches pass through views that are not solid. */
export type Found = { view: View; frame: Frame; box: Box; clip: Box; isSolid: boolean }
/** A text or an accessibility label. */
export type Wanted = string | RegExp
export type Screen = Awaited<ReturnType<typeof createScreen>>

/** The views rendered by the client, with their positions and visibility. */
export async function createScreen(size: Size, insets: Insets, letters: number) {
  const layOut = await createLayout(insets, letters)
  const views = new Map<number, View>()
  let shown: View[] = []
  const screen = {
    /** Window size. */
    size,
    letters,
    /** Root views. */
    tops: [] as Frame[],
    frames: new Map<number, Frame>(),
    /** Scroll positions. */
    offsets: new Map<number, Point>(),
    /** Current text of the inputs. */
    typed: new Map<number, { text: string; eventCount: number }>(),
    /** Height of the keyboard. */
    keyboard: 0,

    show(ids: number[], fresh: FreshView[]) {
      const known = (id: number) => views.get(id)!
      for (const view of fresh) views.set(view.id, { ...view, children: view.children.map(known) })
      shown = ids.map(known)
      screen.layOut()
    },
    layOut() {
      screen.tops = layOut(shown, screen.size)
      screen.frames = new Map()
      const visit = (frame: Frame) => {
        screen.frames.set(frame.view.tag, frame)
        frame.children.forEach(visit)
      }
      screen.tops.forEach(visit)
    },
    offsetOf: (frame: Frame) => screen.offsets.get(frame.view.tag) ?? { x: 0, y: 0 },
    /** Position in the window, and within the parent. */
    placeOf(frame?: Frame) {
      const { x = 0, y = 0, width = 0, height = 0 } = frame ?? {}
      const offset = frame ? screen.offsetOf(frame) : { x: 0, y: 0 }
      const place = { x, y, width, height, left: x, top: y, scrolled: [offset.x, offset.y] }
      for (let outer = frame?.parent; outer; outer = outer.parent) {
        place.x += outer.x - screen.offsetOf(outer).x
        place.y += outer.y - screen.offsetOf(outer).y
      }
      return place
    },
    texts: () => inView().flatMap(({ view }) => (isText(view) ? [textOf(view)] : [])),
    /** The view that a touch would hit. */
    hit: (point: Point) => inView().findLast(({ box, clip, isSolid }) => isSolid && contains(intersect(box, clip), point)),
    /** The topmost view with this name or text. */
    find(wanted: Wanted) {
      const isWanted = (name: unknown) => (typeof wanted === 'string' ? name === wanted : wanted.test(String(name)))
      const search = (view: View): View | undefined =>
        namesOf(view).some(isWanted) ? view : isWords(view) ? view.children.map(search).find(Boolean) : undefined
      for (const found of inView().reverse()) {
        const view = search(found.view)
        // Skips elements covered by a sheet.
        const top = view && screen.hit(middleOf(found.box))?.frame
        if (view && (!found.isSolid || (top && (isIn(top, found.frame) || isIn(found.frame, top))))) return { ...found, view }
      }
    },
  }

  function namesOf(view: View) {
    if (isWords(view)) return [textOf(view)]
    const { accessibilityLabel, text, placeholder } = view.props
    return [accessibilityLabel, isInput(view) && (screen.typed.get(view.tag)?.text || text || placeholder)].filter(Boolean)
  }
  /** All visible views, topmost last. */
  function inView() {
    const found: Found[] = []
    const visit = (frame: Frame, x: number, y: number, clip: Box, takesTouches: boolean) => {
      const { view } = frame
      const { pointerEvents = 'auto', overflow } = view.props as { pointerEvents?: string; overflow?: string }
      const [left, top] = [x + frame.x, y + frame.y]
      const box = { left, top, right: left + frame.width, bottom: top + frame.height }
      const accepts = (...kinds: string[]) => takesTouches && kinds.includes(pointerEvents)
      if (contains(clip, middleOf(box)) && frame.width)
        found.push({ view, frame, box, clip, isSolid: accepts('auto', 'box-only') })
      const inner = overflow === 'hidden' || isScroller(view) ? intersect(box, clip) : clip
      const offset = screen.offsetOf(frame)
      for (const child of shownIn(frame)) visit(child, left - offset.x, top - offset.y, inner, accepts('auto', 'box-none'))
    }
    const clip = { left: 0, top: 0, right: screen.size.width, bottom: screen.size.height - screen.keyboard }
    for (const frame of screen.tops) visit(frame, 0, 0, clip, true)
    return found
  }
  return screen
}

export const isScroller = ({ name }: View) => name.endsWith('ScrollView')
const isWords = ({ name }: View) => name === 'RCTText' || name === 'RCTVirtualText'
export const isStack = ({ name }: View) => name === 'RNSScreenStack'
/** Only the last page of a stack is visible. */
export const shownIn = ({ view, children }: Frame) => (isStack(view) ? children.slice(-1) : children)
const isIn = (frame: Frame, outer: Frame): boolean => frame === outer || (frame.parent !== undefined && isIn(frame.parent, outer))

export const middleOf = ({ left, top, right, bottom }: Box) => ({ x: (left + right) / 2, y: (top + bottom) / 2 })
const contains = ({ left, top, right, bottom }: Box, { x, y }: Point) => x >= left && x < right && y >= top && y < bottom
const intersect = (one: Box, other: Box) => ({
  left: Math.max(one.left, other.left),
  top: Math.max(one.top, other.top),
  right: Math.min(one.right, other.right),
  bottom: Math.min(one.bottom, other.bottom),
})
