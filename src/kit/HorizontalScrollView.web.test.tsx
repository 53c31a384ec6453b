import { act } from 'react'
import { createRoot } from 'react-dom/client'
import { Pressable } from 'react-native'
import { HorizontalScrollView } from './HorizontalScrollView'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

test('dragging a row with the mouse does not press its content, and the wheel scrolls the page', () => {
  const press = jest.fn()
  const page = document.body.appendChild(document.createElement('div'))
  act(() =>
    createRoot(page).render(
      <HorizontalScrollView testID="row">
        <Pressable testID="goods" onPress={press} />
      </HorizontalScrollView>,
    ),
  )
  const [row, goods] = ['row', 'goods'].map(id => page.querySelector(`[data-testid=${id}]`))
  const send = (event: Event, more?: object) => goods?.dispatchEvent(Object.assign(event, more))
  const point = (type: string, clientX: number) =>
    send(new MouseEvent(type, { clientX, bubbles: true }), { pointerType: 'mouse' })
  const click = () => send(new MouseEvent('click', { bubbles: true, cancelable: true }))
  point('pointerdown', 200)
  point('pointermove', 130)
  point('pointerup', 130)
  click()
  expect(press).not.toHaveBeenCalled()
  expect(send(new WheelEvent('wheel', { deltaY: 100, bubbles: true, cancelable: true }))).toBe(true)
  expect(row?.scrollLeft).toBe(70)
  click()
  expect(press).toHaveBeenCalledTimes(1)
})
