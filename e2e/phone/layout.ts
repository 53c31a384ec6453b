import * as yoga from 'yoga-layout/load'

export type Insets = { top: number; right: number; bottom: number; left: number }
export type View = { id: number; tag: number; name: string; props: Record<string, unknown>; children: View[] }
/** Position of a view within its parent. */
export type Frame = { view: View; x: number; y: number; width: number; height: number; parent?: Frame; children: Frame[] }
export type Size = { width: number; height: number }

/** Uses the layout library of React Native. Only the size of texts is estimated, since there are no fonts. */
export async function createLayout(insets: Insets, letters: number) {
  const { Config, Node } = await yoga.loadYoga()
  const config = Config.create()
  config.setUseWebDefaults(false)
  config.setErrata(yoga.Errata.All)

  function build(view: View): yoga.Node {
    const node = Node.create(config)
    for (const [prop, value] of Object.entries(view.props)) {
      if (!setters.has(prop)) setters.set(prop, setterOf(prop))
      if (typeof value === 'number' || typeof value === 'string') setters.get(prop)?.(node, value as number)
    }
    if (isPage(view)) {
      node.setPositionType(yoga.PositionType.Absolute)
      node.setWidth('100%')
      node.setHeight('100%')
    } else if (view.name === 'RNSScreenStackHeaderConfig') node.setDisplay(yoga.Display.None)
    else if (view.name === 'RNCSafeAreaView') {
      for (const [edge, inset] of Object.entries(insets))
        if (Reflect.get(view.props.edges ?? {}, edge) !== 'off') node.setPadding(edges[capital(edge)]!, inset)
    } else if (isText(view) || isInput(view))
      node.setMeasureFunc((maxWidth, mode) => {
        const size = sizeOf(view, mode === yoga.MeasureMode.Undefined ? Infinity : maxWidth, letters)
        return mode === yoga.MeasureMode.Exactly ? { ...size, width: maxWidth } : size
      })
    for (const [index, child] of innerOf(view).entries()) node.insertChild(build(child), index)
    return node
  }
  function readFrame(view: View, node: yoga.Node, parent?: Frame): Frame {
    const { left, top, width, height } = node.getComputedLayout()
    const frame: Frame = { view, x: left, y: top, width, height, parent, children: [] }
    for (const move of Array.isArray(view.props.transform) ? view.props.transform : []) {
      frame.x += Number(move.translateX ?? 0)
      frame.y += Number(move.translateY ?? 0)
    }
    if (isPage(view)) {
      // Pages always fill their parent, so the layout of those below the topmost one can be reused.
      const known = pages.get(view)
      const isSame = known?.width === width && known.height === height
      frame.children = isSame ? known.children : layOut(view.children, frame)
      pages.set(view, frame)
      for (const child of frame.children) child.parent = frame
    } else frame.children = innerOf(view).map((child, index) => readFrame(child, node.getChild(index), frame))
    frame.children.sort((one, other) => levelOf(one) - levelOf(other))
    return frame
  }
  const pages = new WeakMap<View, Frame>()
  function layOut(views: View[], { width, height }: Size) {
    const root = Node.create(config)
    for (const [index, view] of views.entries()) root.insertChild(build(view), index)
    root.calculateLayout(width, height)
    const frames = views.map((view, index) => readFrame(view, root.getChild(index)))
    root.freeRecursive()
    return frames
  }
  return layOut
}

const levelOf = ({ view }: Frame) => Number(view.props.zIndex ?? 0)
export const isPage = ({ name }: View) => name === 'RNSScreen'
export const isText = ({ name }: View) => name === 'RCTText'
/** Android and iOS use different names. */
export const isInput = ({ name }: View) => /TextInput(View)?$/.test(name)
/**
 * Whether the native view contains those of its children. React Native mounts the children of other views further up, where their
 * `zIndex` counts.
 */
export const isContainer = ({ name, props }: View) =>
  name !== 'RCTView' ||
  Object.entries(props).some(([prop, value]) =>
    prop in plainValues ? !plainValues[prop]!.includes(value) : /^on(Touch|Responder|Pointer|.*ShouldSet)/.test(prop),
  )
/** The props that decide it, with the values that do not need a container. */
const plainValues: Record<string, unknown[]> = {
  accessibilityElementsHidden: [false],
  accessibilityViewIsModal: [false],
  accessible: [false],
  collapsable: [true],
  display: ['flex'],
  elevation: [0],
  importantForAccessibility: ['auto'],
  nativeID: [],
  opacity: [1],
  overflow: ['visible'],
  pointerEvents: ['auto', 'box-none'],
  removeClippedSubviews: [false],
  shadowColor: [],
  transform: [],
  zIndex: [],
}

/** Children that take part in the layout of a view. */
const innerOf = (view: View) =>
  isPage(view) || isText(view) || isInput(view) || view.name.startsWith('RNSVG') ? [] : view.children

// ── styles ──
type Setter = (node: yoga.Node, value: number) => unknown
const setters = new Map<string, Setter | undefined>()
const capital = (name: string) => name.replace(/(^|-)(\w)/g, (_, _dash, letter: string) => letter.toUpperCase())
const edges = { ...yoga.Edge, '': yoga.Edge.All } as unknown as Record<string, yoga.Edge>
const words: Record<string, object> = {
  AlignItems: yoga.Align,
  AlignSelf: yoga.Align,
  AlignContent: yoga.Align,
  JustifyContent: yoga.Justify,
  FlexDirection: yoga.FlexDirection,
  FlexWrap: { ...yoga.Wrap, Nowrap: yoga.Wrap.NoWrap },
  Display: yoga.Display,
  Overflow: yoga.Overflow,
  PositionType: yoga.PositionType,
}

/** The library has a setter with a similar name for each style. */
function setterOf(prop: string): Setter | undefined {
  const name = prop === 'position' ? 'PositionType' : capital(prop)
  const [, side, edge = '', isWidth] = /^(Margin|Padding|Border)(\w*?)(Width)?$/.exec(name) ?? []
  if (side && (!(edge in edges) || (side === 'Border' && !isWidth))) return
  if (side) return (node, value) => node[`set${side}` as 'setMargin'](edges[edge]!, value)
  if (name in edges) return (node, value) => node.setPosition(edges[name]!, value)
  const kinds = words[name]
  if (kinds) return (node, value) => node[`set${name}` as 'setDisplay'](Reflect.get(kinds, capital(String(value))))
  const gap = /^(Row|Column|)Gap$/.exec(name)
  if (gap) return (node, value) => node.setGap(yoga.Gutter[(gap[1] || 'All') as 'All'], value)
  if (/^((Min|Max)?(Width|Height)|Flex|FlexGrow|FlexShrink|FlexBasis|AspectRatio)$/.test(name))
    return (node, value) => (String(value) === 'auto' && /^M/.test(name) ? undefined : node[`set${name}` as 'setWidth'](value))
}

// ── texts ──
const wide = /[⺀-鿿豈-﫿＀-￯、-〿×]/
/** Relative to the font size. */
const widthOf = (letter: string) => (wide.test(letter) ? 1 : /[MWmw@%]/.test(letter) ? 0.95 : /[A-Z]/.test(letter) ? 0.7 : 0.6)
export const textOf = ({ name, props, children }: View): string =>
  name === 'RCTRawText' ? String(props.text ?? '') : children.map(textOf).join('')

function sizeOf(view: View, maxWidth: number, letters: number) {
  const zoom = view.props.allowFontScaling === false ? 1 : letters
  const lines = [{ width: 0, height: 0 }]
  for (const { letter, fontSize, lineHeight } of lettersOf(view, { fontSize: 14 })) {
    const width = letter === '\n' ? 0 : fontSize * zoom * widthOf(letter)
    const { width: lineWidth } = lines.at(-1)!
    if (letter === '\n' || (lineWidth && lineWidth + width > maxWidth + 0.01)) lines.push({ width: 0, height: 0 })
    const line = lines.at(-1)!
    line.width += width
    line.height = Math.max(line.height, (lineHeight ?? fontSize * (wide.test(letter) ? 1.45 : 1.17)) * zoom)
  }
  return {
    width: Math.min(maxWidth, Math.ceil(Math.max(...lines.map(({ width }) => width)))),
    height: lines.slice(0, Number(view.props.numberOfLines) || undefined).reduce((sum, { height }) => sum + height, 0),
  }
}

type Look = { fontSize: number; lineHeight?: number }

/** The letters with their own style, or the inherited one. */
function lettersOf(view: View, around: Look): (Look & { letter: string })[] {
  const { fontSize = around.fontSize, lineHeight = around.lineHeight } = view.props as Partial<Look>
  const look = { fontSize, lineHeight }
  if (isText(view) || view.name === 'RCTVirtualText') return view.children.flatMap(child => lettersOf(child, look))
  const text = isInput(view) ? String(view.props.text || view.props.placeholder || ' ') : textOf(view)
  return [...text].map(letter => ({ letter, ...look }))
}
