import { act, useEffect, useState } from 'react'
import { AppRegistry } from 'react-native'
import { PageShown } from '@/kit/layers/PageLayers'
import { trackEvent } from './analytics'
import { ExposeView } from './ExposeView'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.mock('./analytics', () => ({ trackEvent: jest.fn() }))

type Report = (entries: { isIntersecting: boolean; boundingClientRect: { top: number } }[]) => void
const observers = new Set<Report>()
class FakeObserver {
  constructor(private report: Report) {}
  observe() {
    observers.add(this.report)
  }
  disconnect() {
    observers.delete(this.report)
  }
}
Object.assign(globalThis, { IntersectionObserver: FakeObserver })
const scrollTo = (top: number) => {
  for (const report of observers) report([{ isIntersecting: top < innerHeight, boundingClientRect: { top } }])
}

let change: (next: { isExpose: boolean; price: number; isCovered?: boolean }) => void
function Page() {
  const [{ isExpose, price, isCovered = false }, setProps] = useState<Parameters<typeof change>[0]>({ isExpose: false, price: 5 })
  useEffect(() => {
    change = setProps
  }, [])
  return (
    <PageShown value={!isCovered}>
      <ExposeView
        nativeID="card"
        isExpose={isExpose}
        exposeParams={{ Um_Event_Id: 'Um_Event_ItemView', Um_Key_SalePrice: price }}
      />
    </PageShown>
  )
}
AppRegistry.registerComponent('page', () => Page)

test('a view sends its event once, when its top edge is in the window', async () => {
  const rootTag = document.body.appendChild(document.createElement('div'))
  await act(async () => AppRegistry.runApplication('page', { rootTag }))
  expect(observers.size).toBe(0)

  act(() => change({ isExpose: true, price: 5 }))
  scrollTo(innerHeight + 40)
  scrollTo(-10)
  expect(trackEvent).not.toHaveBeenCalled()
  scrollTo(40)
  scrollTo(60)
  expect(trackEvent).toHaveBeenCalledTimes(1)
  expect(trackEvent).toHaveBeenCalledWith({
    eventId: 'Um_Event_ItemView',
    args: { Um_Key_SalePrice: 5, Um_Key_EventTimestamp: expect.stringMatching(/^\d{13}$/) },
  })

  act(() => change({ isExpose: true, price: 5, isCovered: true }))
  act(() => change({ isExpose: true, price: 5 }))
  expect(observers.size).toBe(0)
  act(() => change({ isExpose: true, price: 4, isCovered: true }))
  expect(observers.size).toBe(0)
  act(() => change({ isExpose: true, price: 4 }))
  scrollTo(40)
  expect(trackEvent).toHaveBeenCalledTimes(2)
})
