import { act, createRef } from 'react'
import { createRoot } from 'react-dom/client'
import { AppRegistry } from 'react-native'
import { PageShown } from '@/kit/layers/PageLayers'
import { Tabs } from '@/kit/Tabs/Tabs'
import { Text } from '@/kit/Text'
import { Carousel } from './Carousel'
import type { SnapStripHandle } from './SnapStrip'
import { SnapStrip } from './SnapStrip.web'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.mock('@/kit/useReducedMotion', () => ({ useReducedMotion: () => false, isMotionReduced: () => false }))

test('a carousel only advances by itself while it is visible', () => {
  jest.useFakeTimers()
  let top = 0
  const boxOf = () => ({ left: 0, top, width: 300, height: 100 }) as DOMRect
  jest.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(boxOf)
  const turn = jest.fn()
  Element.prototype.scrollTo = turn
  const Page = () => (
    <Carousel autoplay autoplayInterval={1000} style={{ width: 300, height: 100 }}>
      <Text>甲</Text>
      <Text>乙</Text>
    </Carousel>
  )
  AppRegistry.registerComponent('page', () => Page)
  act(() => AppRegistry.runApplication('page', { rootTag: document.body.appendChild(document.createElement('div')) }))

  const turnsAt = (place: number) => {
    top = place
    turn.mockClear()
    act(() => jest.advanceTimersByTime(2000))
    return turn.mock.calls.length > 0
  }
  expect([0, -101, -99, 5000].map(turnsAt)).toEqual([true, false, true, false])
})

test('a strip that another page covers does not report its position', () => {
  jest.useFakeTimers()
  let [width, left] = [300, 300]
  Object.defineProperty(Element.prototype, 'clientWidth', { configurable: true, get: () => width })
  Object.defineProperty(Element.prototype, 'scrollLeft', { configurable: true, get: () => left, set: () => {} })
  const settled = jest.fn()
  const Page = ({ isShown }: { isShown: boolean }) => (
    <PageShown value={isShown}>
      <Carousel selectedIndex={1} afterChange={settled} style={{ width: 300, height: 100 }}>
        <Text>甲</Text>
        <Text>乙</Text>
      </Carousel>
    </PageShown>
  )
  const box = document.body.appendChild(document.createElement('div'))
  const root = createRoot(box)
  const show = (isShown: boolean) => {
    ;[width, left] = isShown ? [300, left] : [0, 0]
    act(() => root.render(<Page isShown={isShown} />))
    act(() => jest.advanceTimersByTime(200))
  }
  show(true)
  const strip = box.querySelector('[aria-label=轮播]')
  act(() => void strip?.dispatchEvent(new Event('scroll')))
  show(false)
  expect(settled).not.toHaveBeenCalled()
  // The user had swiped back to the first page before it was covered.
  show(true)
  expect(settled.mock.calls).toEqual([[0]])
})

test('a strip whose animation pauses halfway continues to its target', () => {
  jest.useFakeTimers()
  Object.defineProperty(Element.prototype, 'clientWidth', { configurable: true, get: () => 300 })
  Object.defineProperty(Element.prototype, 'scrollLeft', { configurable: true, get: () => 200 })
  const scrollTo = jest.fn()
  Element.prototype.scrollTo = scrollTo
  const strip = createRef<SnapStripHandle>()
  const box = document.body.appendChild(document.createElement('div'))
  act(() => createRoot(box).render(<SnapStrip ref={strip} stops={[0, 300]} first={1} />))
  strip.current?.goTo(0)
  scrollTo.mockClear()
  box.firstElementChild?.dispatchEvent(new Event('scroll', { bubbles: true }))
  act(() => jest.advanceTimersByTime(200))
  expect(scrollTo.mock.calls).toEqual([[{ left: 0, behavior: 'smooth' }]])
})

test.each([
  ['does not show the former one again', {}, 200],
  ['goes back if the parent keeps the former one', { page: 0 }, 0],
])('swiping to another tab %s', (_, control, top) => {
  jest.useFakeTimers()
  Object.defineProperty(Element.prototype, 'clientWidth', { configurable: true, get: () => 300 })
  Object.defineProperty(Element.prototype, 'scrollTop', { configurable: true, get: () => 200 })
  const scrollTo = jest.fn()
  Element.prototype.scrollTo = scrollTo
  const box = document.body.appendChild(document.createElement('div'))
  const page = (
    <Tabs tabs={[{ title: '甲' }, { title: '乙' }]} direction="vertical" height={200} swipeable {...control}>
      <Text>第一页</Text>
      <Text>第二页</Text>
    </Tabs>
  )
  act(() => createRoot(box).render(page))
  scrollTo.mockClear()
  act(() => void box.querySelector('[aria-label=标签内容]')?.dispatchEvent(new Event('scroll')))
  act(() => jest.advanceTimersByTime(200))
  expect(scrollTo.mock.calls).toEqual([[{ top, behavior: 'instant' }]])
})
