import type { Page } from '@playwright/test'
import type { Mall } from '../../backend/app'
import { type Frame, isContainer, isInput, isText, textOf, type View } from './layout'
import type { Phone } from './phone'
import { isScroller, type Screen, shownIn } from './screen'

/** Renders the phone's screen in a browser, which uses the same names for styles. */
export async function takePicture(page: Page, { screen }: Phone, mall: Mall, path: string) {
  const visit = mall.visit()
  await page.route(/^https?:/, async route => {
    const response = await visit(route.request().url())
    const headers = Object.fromEntries(response.headers)
    await route.fulfill({ status: response.status, headers, body: Buffer.from(await response.arrayBuffer()) })
  })
  await page.setViewportSize(screen.size)
  await page.setContent(`
    <style>
      body { --letters: ${screen.letters}; font: 14px 'Noto Sans CJK SC', sans-serif; overflow: hidden }
      div { position: absolute; box-sizing: border-box; border: 0 solid; white-space: pre-wrap; word-break: break-all }
      img, svg { width: 100%; height: 100%; border-radius: inherit }
    </style>
    ${screen.tops.map(frame => draw(frame, screen)).join('')}
    <div style="left:0;bottom:0;width:100%;height:${screen.keyboard}px;background:#ccd0d5"></div>`)
  await page.screenshot({ path })
}

type Borders = { borderWidth?: number; borderLeftWidth?: number; borderTopWidth?: number }

function draw(frame: Frame, screen: Screen): string {
  const { view, x, y, width, height } = frame
  const offset = screen.offsetOf(frame)
  const { borderWidth = 0, borderLeftWidth: left = borderWidth, borderTopWidth: top = borderWidth } = view.props as Borders
  const inside = shownIn(frame).map(child => draw(child, screen))
  const isLine = isInput(view) && !view.props.multiline && !view.name.includes('Multiline')
  const own = isLine ? 'overflow:hidden;align-content:center;' : isScroller(view) || isInput(view) ? 'overflow:hidden;' : ''
  const layer = isContainer(view) ? `z-index:${view.props.zIndex ?? 0}` : ''
  return (
    `<div style="left:${x}px;top:${y}px;width:${width}px;height:${height}px;${styleOf(view)}${own}${layer}">${contentOf(view)}` +
    // Browsers position elements relative to the inside of the border.
    `<div style="left:${-offset.x - left}px;top:${-offset.y - top}px;width:100%;height:100%">${inside.join('')}</div></div>`
  )
}

function contentOf(view: View): string {
  const { source, contentFit = 'cover', text, placeholder = '', placeholderTextColor } = view.props
  if (isText(view)) return view.children.map(wordsOf).join('')
  if (isInput(view) && text) return escapeHtml(String(text))
  if (isInput(view)) return `<span style="color:${colourOf(placeholderTextColor)}">${escapeHtml(String(placeholder))}</span>`
  const [picture] = [source].flat() as ({ uri?: string } | undefined)[]
  if (picture?.uri?.startsWith('http')) return `<img src="${escapeHtml(picture.uri)}" style="object-fit:${contentFit}">`
  if (!view.name.startsWith('RNSVGSvgView')) return ''
  const { minX = 0, minY = 0, vbWidth, vbHeight, color, tintColor } = view.props
  const box = vbWidth ? `viewBox="${minX} ${minY} ${vbWidth} ${vbHeight}"` : ''
  return `<svg ${box} color="${colourOf(color ?? tintColor ?? 0xff000000)}">${view.children.map(shapeOf).join('')}</svg>`
}

const wordsOf = (view: View): string =>
  view.name === 'RCTRawText'
    ? escapeHtml(textOf(view))
    : `<span style="${styleOf(view)}">${view.children.map(wordsOf).join('')}</span>`

function shapeOf({ name, props, children }: View): string {
  const shape = { RNSVGGroup: 'g', RNSVGPath: 'path', RNSVGCircle: 'circle', RNSVGRect: 'rect', RNSVGLine: 'line' }[name]
  const given = Object.entries({ fill: undefined, ...props }).map(([prop, value]) => {
    const brush = value as { type?: number; payload?: number } | undefined
    if (prop === 'fill' || prop === 'stroke')
      return `${prop}="${!brush ? 'none' : brush.type === 0 ? colourOf(brush.payload) : 'currentColor'}"`
    return typeof value === 'object' ? '' : `${toKebabCase(prop)}="${value}"`
  })
  return shape ? `<${shape} ${given.join(' ')}>${children.map(shapeOf).join('')}</${shape}>` : ''
}

type Gradient = { direction: { value: number }; colorStops: { color: number }[] }

const styleOf = ({ props }: View) =>
  Object.entries(props)
    .filter(([name]) =>
      /color$|backgroundImage$|^border|^padding|^font(?!Family)|^text|^(opacity|overflow|lineHeight|allowFontScaling)$/i.test(
        name,
      ),
    )
    .map(([name, value]) => {
      if (name === 'allowFontScaling') return value ? '' : '--letters:1;'
      if (/^(fontSize|lineHeight)$/.test(name)) return `${toKebabCase(name)}:calc(${value}px * var(--letters));`
      const css = toKebabCase(name).replace('horizontal', 'inline').replace('vertical', 'block')
      if (/color$/i.test(name)) return `${css}:${colourOf(value)};`
      if (/backgroundImage$/.test(name) && Array.isArray(value)) {
        const [{ direction, colorStops }] = value as [Gradient]
        return `background:linear-gradient(${direction.value}deg,${colorStops.map(({ color }) => colourOf(color))});`
      }
      return `${css}:${value}${typeof value === 'number' && !/opacity|weight/i.test(name) ? 'px' : ''};`
    })
    .join('')

function colourOf(value: unknown) {
  if (typeof value !== 'number') return value
  const [alpha, ...colours] = [24, 16, 8, 0].map(shift => (value >>> shift) & 255)
  return `rgba(${colours},${alpha! / 255})`
}
const toKebabCase = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`)
const escapeHtml = (text: string) => text.replace(/[&<>"]/g, letter => `&#${letter.charCodeAt(0)};`)
