import { act } from 'react'
import { AppRegistry } from 'react-native'
import { Text } from '@/kit/Text'
import { Carousel } from './Carousel'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.mock('@/kit/useReducedMotion', () => ({ useReducedMotion: () => false, isMotionReduced: () => false }))

test('pages turn by themselves only while somebody can see them', () => {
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
