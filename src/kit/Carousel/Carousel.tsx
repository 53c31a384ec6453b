import { Children, type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { type DimensionValue, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { Box } from '@/kit/Box'
import { Drawing } from '@/kit/Drawing'
import { firstIcons } from '@/kit/icons/firstIcons'
import { PageShown } from '@/kit/layers/PageLayers'
import { UnmountWhenFar } from '@/kit/layers/UnmountWhenFar'
import { Pressable } from '@/kit/Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { supportsFocusVisible } from '@/kit/supportsFocusVisible'
import { useHasPainted } from '@/kit/useHasPainted'
import { useReducedMotion } from '@/kit/useReducedMotion'
import { useWidth } from '@/kit/useWidth'
import { isNative } from '@/platform/flags'
import { SnapStrip, type SnapStripHandle } from './SnapStrip'

type Props = {
  /** One child per page. */
  children?: ReactNode
  /** The initial page. Changing it jumps to another page. */
  selectedIndex?: number
  vertical?: boolean
  /** Advances automatically, except while the user holds it or prefers reduced motion. */
  autoplay?: boolean
  autoplayInterval?: number
  infinite?: boolean
  afterChange?: (index: number) => void
  dots?: boolean
  pagination?: (dots: DotsProps) => ReactNode
  dotStyle?: StyleProp<ViewStyle>
  dotActiveStyle?: StyleProp<ViewStyle>
  arrows?: boolean
  /** Base for percentages in `style`. Defaults to the measured size. */
  sliderWidth?: number
  sliderHeight?: number
  itemWidth?: number
  itemHeight?: number
  /** Shrinks each page, so that its neighbours show beside it. */
  cellSpacing?: number
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** Shows one child at a time. The user can swipe, drag or press the arrow keys. */
export function Carousel({ children, ...props }: Props) {
  const pages = Children.toArray(children)
  // Waits for the first pages, so that `selectedIndex` also works for pages that load late.
  return pages.length > 0 && <Pages {...props} pages={pages} />
}

function Pages({
  pages,
  selectedIndex = 0,
  vertical = false,
  autoplay,
  autoplayInterval = 3000,
  infinite,
  afterChange,
  arrows,
  cellSpacing = 0,
  ...props
}: Omit<Props, 'children'> & { pages: ReactNode[] }) {
  const count = pages.length
  const first = Math.max(0, Math.min(selectedIndex, count - 1))
  const [current, setCurrent] = useState(first)
  const [held, setHeld] = useState(false)
  // Browsers render the visible page first, and the others after the first paint.
  const areAllPagesRendered = useHasPainted(isNative)
  const [measured, measure] = useWidth()
  const [startDelay, setStartDelay] = useState(500)
  const box = useRef<View>(null)
  const strip = useRef<SnapStripHandle>(null)
  const isMotionReduced = useReducedMotion()
  const isPageShown = use(PageShown)
  const window = useWindowDimensions()
  const styles = overrideStyles(sheet, props.styles)

  const style = StyleSheet.flatten(props.style) ?? {}
  const isMeasured = typeof style.width !== 'number' && props.sliderWidth === undefined
  const width = lengthOf(style.width, props.sliderWidth ?? (measured || window.width))
  const height = typeof style.height === 'number' ? style.height : props.sliderHeight
  const length = (vertical ? height : width) ?? 0
  const page = cellSpacing
    ? length - cellSpacing * (vertical ? 2 : 4)
    : ((vertical ? props.itemHeight : props.itemWidth) ?? length)

  // An endless strip repeats its last pages before the first and its first pages after the last.
  const copies = areAllPagesRendered && infinite && count > 1 ? 2 : 0
  const slots = Array.from({ length: count + 2 * copies }, (_, slot) => (slot - copies + 2 * count) % count)
  const showPage = (index: number) => strip.current?.goTo(index + copies)

  useLayoutEffect(() => {
    if (copies) strip.current?.goTo(current + copies, false)
  }, [copies])

  useEffect(() => {
    if (first === current) return
    setCurrent(first)
    strip.current?.goTo(first + copies, false)
  }, [first])

  const settle = (slot: number) => {
    const index = slots[slot] ?? 0
    if (slot !== index + copies) strip.current?.goTo(index + copies, false)
    if (index === current) return
    setCurrent(index)
    afterChange?.(index)
  }

  const playing = autoplay && count > 1 && !held && !isMotionReduced && isPageShown
  useEffect(() => {
    if (!playing) return
    const next = infinite ? current + 1 : (current + 1) % count
    const timer = setInterval(() => {
      box.current?.measureInWindow((_x, top, _width, boxHeight) => {
        // Pauses while scrolled out of view, and while it has the keyboard focus.
        if (top + boxHeight < 0 || top > window.height || hasKeyboardFocus(box.current)) return
        setStartDelay(0)
        showPage(next)
      })
    }, autoplayInterval + startDelay)
    return () => clearInterval(timer)
  }, [playing, current, copies, count, infinite, autoplayInterval, startDelay, window.height])

  const dots = { vertical, current, count, dotStyle: props.dotStyle, dotActiveStyle: props.dotActiveStyle, styles }
  const margin = (length - page) / 2
  return (
    <View
      ref={box}
      collapsable={false}
      style={[props.style, { width: '100%', height }]}
      onLayout={isMeasured ? measure : undefined}
      onPointerEnter={() => setHeld(true)}
      onPointerLeave={() => setHeld(false)}
    >
      <Box style={vertical ? { width, height } : { width, flexGrow: 1 }}>
        <SnapStrip
          ref={strip}
          label={count > 1 ? '轮播' : undefined}
          vertical={vertical}
          // A vertical ticker must not catch the swipe that scrolls the page.
          locked={count < 2 || (vertical && autoplay)}
          stops={slots.map((_, slot) => slot * page)}
          first={first + copies}
          onSettle={settle}
          onHold={setHeld}
        >
          <UnmountWhenFar>
            {slots.map((index, slot) => (
              <Box
                key={slot - copies}
                {...(slot === index + copies ? null : hiddenProps)}
                style={[
                  vertical ? { height: page, width: props.itemWidth } : { width: page, height: props.itemHeight },
                  slot === 0 && (vertical ? { marginTop: margin } : { marginLeft: margin }),
                  slot === slots.length - 1 && (vertical ? { marginBottom: margin } : { marginRight: margin }),
                  margin > 0 && (index === current ? currentStyle : neighbourStyle),
                ]}
              >
                {(areAllPagesRendered || index === current) && pages[index]}
              </Box>
            ))}
          </UnmountWhenFar>
        </SnapStrip>
      </Box>
      {props.dots && (props.pagination?.(dots) ?? <Dots {...dots} />)}
      {arrows && current > 0 && (
        <Pressable label="上一页" style={styles.prev} onPress={() => showPage(current - 1)}>
          <Drawing shapes={firstIcons.left} size={24} color="red" />
        </Pressable>
      )}
      {arrows && current < count - 1 && (
        <Pressable label="下一页" style={styles.next} onPress={() => showPage(current + 1)}>
          <Drawing shapes={firstIcons.right} size={24} color="red" />
        </Pressable>
      )}
    </View>
  )
}

type DotsProps = Pick<Props, 'dotStyle' | 'dotActiveStyle'> & {
  vertical: boolean
  current: number
  count: number
  styles: typeof sheet
}

function Dots({ vertical, current, count, dotStyle, dotActiveStyle, styles }: DotsProps) {
  return (
    <Box style={[styles.pagination, vertical ? styles.paginationY : styles.paginationX]}>
      {Array.from({ length: count }, (_, index) => (
        <Box
          key={index}
          style={[styles.pointStyle, styles.spaceStyle, dotStyle, index === current && [styles.pointActiveStyle, dotActiveStyle]]}
        />
      ))}
    </Box>
  )
}

function lengthOf(size: DimensionValue | undefined, whole: number) {
  if (typeof size === 'number') return size
  const share = typeof size === 'string' && size.endsWith('%') ? Number.parseFloat(size) : 100
  return (whole * share) / 100
}

const hasKeyboardFocus = (box: unknown) => supportsFocusVisible && box instanceof Element && !!box.querySelector(':focus-visible')

const neighbourStyle = { opacity: 0.7 }
/** Otherwise React Native would move the page's native views whenever its opacity changes. */
const currentStyle = { zIndex: 0 }

/** Hides the repeated pages of an endless strip from screen readers and the keyboard. */
const hiddenProps = { 'aria-hidden': true, inert: true }

const sheet = createStyle({
  pagination: { position: 'absolute', justifyContent: 'center', alignItems: 'center', pointerEvents: 'none' },
  paginationX: { left: 0, right: 0, bottom: 0, flexDirection: 'row', height: '$carousel_pagination_height_x' },
  paginationY: { top: 0, bottom: 0, right: 0, width: '$carousel_pagination_width_y' },
  pointStyle: {
    width: '$carousel_point_size',
    height: '$carousel_point_size',
    borderRadius: '$carousel_point_border_radius',
    backgroundColor: '$carousel_point_background_color',
  },
  spaceStyle: {
    marginHorizontal: '$carousel_point_space_margin_horizontal',
    marginVertical: '$carousel_point_space_margin_vertical',
  },
  pointActiveStyle: { backgroundColor: '$carousel_point_active_background_color' },
  prev: { position: 'absolute', left: 8, top: '50%', marginTop: -12 },
  next: { position: 'absolute', right: 8, top: '50%', marginTop: -12 },
})
