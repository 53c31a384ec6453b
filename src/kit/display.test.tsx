import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { ScrollView, Text } from 'react-native'
import { Badge } from './Badge'
import { Carousel } from './Carousel/Carousel'
import { Image } from './Image'
import { cellLayout, sectionEnds } from './IndexList/IndexList'
import { PageShown } from './layers/PageLayers'
import type { StepItem } from './Steps/StepItem'
import { Steps } from './Steps/Steps'
import { Tabs } from './Tabs/Tabs'

test.each([
  [{ text: 100 }, '99+'],
  [{ text: '100' }, '99+'],
  [{ text: 99 }, '99'],
  [{ text: 10, overflowCount: 9 }, '9+'],
  [{ text: '0' }, '0'],
  [{ text: '拼主' }, '拼主'],
  [{ text: 0 }, null],
  [{ text: 5, dot: true }, null],
])('a badge with %j shows %s', (props, shown) => {
  render(<Badge {...props} />)
  const texts = screen.UNSAFE_queryAllByType(Text).map(text => String(text.props.children))
  expect(texts).toEqual(shown === null ? [] : [shown])
})

test('Android decodes an image for the screen, not at the size of its source', () => {
  render(<Image testID="image" source={{ uri: '//cdn.test/a.png', width: 96, height: 96 }} />)
  expect(screen.getByTestId('image').props.source).toEqual([{ uri: 'https://cdn.test/a.png' }])
})

test('a step has the state of its position, plus its own status', () => {
  const flags = jest.fn()
  const states = (current: number | undefined, ...statuses: Parameters<typeof StepItem>[0]['status'][]) => {
    flags.mockClear()
    render(
      <Steps current={current}>
        {statuses.map((status, index) => (
          <Steps.Step key={index} status={status} renderIcon={(...given) => void flags(given)} />
        ))}
      </Steps>,
    )
    const names = ['完成', '跳过', '进行', '等待', '失败']
    return flags.mock.calls.map(([given]: [boolean[]]) => names.filter((_, index) => given[index]).join())
  }
  expect(states(1, undefined, undefined, undefined)).toEqual(['完成', '进行', '等待'])
  expect(states(2, 'error', undefined)).toEqual(['完成,失败', '完成'])
  expect(states(undefined, 'finish', 'skip', undefined)).toEqual(['完成', '跳过', ''])
})

test('an index list calculates the layout of every cell', () => {
  const sections = [
    { title: 'A', data: [1, 2] },
    { title: 'B', data: [] },
    { title: 'C', data: [3] },
  ]
  expect(sectionEnds(sections, 10, 40)).toEqual([90, 100, 150])
  // Header, two rows, footer; header, footer; header, row, footer.
  const pieces = Array.from({ length: 9 }, (_, index) => cellLayout(index, sections, 10, 40))
  expect(pieces.map(({ offset }) => offset)).toEqual([0, 10, 50, 90, 90, 100, 100, 110, 150])
  expect(pieces.map(({ length }) => length)).toEqual([10, 40, 40, 0, 10, 0, 10, 40, 0])
})

test('tabs start at `initialPage`, keep the selection of the user, and follow `page`', () => {
  const onChange = jest.fn()
  const tabsOf = (titles: string[]) => titles.map(title => ({ title }))
  const current = () => screen.getAllByRole('tab').findIndex(tab => tab.props.accessibilityState?.selected)
  const { rerender } = render(<Tabs tabs={[]} initialPage={2} onChange={onChange} />)
  rerender(<Tabs tabs={tabsOf(['甲', '乙', '丙'])} initialPage={2} onChange={onChange} />)
  expect(current()).toBe(2)
  fireEvent.press(screen.getByRole('tab', { name: '甲' }))
  fireEvent.press(screen.getByRole('tab', { name: '甲' }))
  rerender(<Tabs tabs={tabsOf(['甲', '乙', '丙'])} initialPage={2} onChange={onChange} />)
  expect(current()).toBe(0)
  expect(onChange.mock.calls).toEqual([[0, { title: '甲' }]])

  rerender(<Tabs tabs={tabsOf(['甲', '乙', '丙'])} page={1} onChange={onChange} />)
  fireEvent.press(screen.getByRole('tab', { name: '丙' }))
  expect(onChange).toHaveBeenLastCalledWith(2, { title: '丙' })
  expect(current()).toBe(1)
  // Pressing the selected tab is reported too: it may stand in for a page without a tab.
  fireEvent.press(screen.getByRole('tab', { name: '乙' }))
  expect(onChange).toHaveBeenLastCalledWith(1, { title: '乙' })
})

test('a carousel starts at a valid page and reports the page at which it stops', () => {
  const afterChange = jest.fn()
  render(
    <Carousel selectedIndex={9} style={{ width: 300, height: 100 }} infinite arrows afterChange={afterChange}>
      {['甲', '乙', '丙'].map(name => (
        <Text key={name}>{name}</Text>
      ))}
    </Carousel>,
  )
  expect(screen.queryByRole('button', { name: '下一页' })).toBeNull()
  // Two copies precede the first page, so this offset is the copy of the first page after the last one.
  act(() => fireEvent(screen.getByLabelText('轮播'), 'scrollEndDrag', { nativeEvent: { contentOffset: { x: 1500, y: 0 } } }))
  expect(afterChange.mock.calls).toEqual([[0]])
  expect(screen.queryByRole('button', { name: '上一页' })).toBeNull()
  expect(screen.getAllByText('甲')).toHaveLength(1)
})

test('a carousel reports pages that VoiceOver scrolls to without a drag, but not its own jumps', () => {
  jest.useFakeTimers()
  const afterChange = jest.fn()
  render(
    <Carousel selectedIndex={1} style={{ width: 300, height: 100 }} afterChange={afterChange}>
      <Text>甲</Text>
      <Text>乙</Text>
    </Carousel>,
  )
  act(() => jest.advanceTimersByTime(100))
  const arriveAt = (x: number) =>
    act(() => fireEvent(screen.getByLabelText('轮播'), 'momentumScrollEnd', { nativeEvent: { contentOffset: { x, y: 0 } } }))
  arriveAt(0)
  expect(afterChange).not.toHaveBeenCalled()
  act(() => jest.advanceTimersByTime(1000))
  arriveAt(0)
  expect(afterChange.mock.calls).toEqual([[0]])
  jest.useRealTimers()
})

test('a carousel that another tab has interrupted between two pages is aligned when it is shown again', () => {
  jest.useFakeTimers()
  const page = (isShown: boolean) => (
    <PageShown value={isShown}>
      <Carousel selectedIndex={1} style={{ width: 300, height: 100 }}>
        <Text>甲</Text>
        <Text>乙</Text>
      </Carousel>
    </PageShown>
  )
  const { rerender } = render(page(true))
  act(() => jest.runOnlyPendingTimers())
  const scrollTo = jest.mocked(ScrollView.prototype.scrollTo).mockClear()
  rerender(page(false))
  act(() => jest.runOnlyPendingTimers())
  expect(scrollTo).not.toHaveBeenCalled()
  rerender(page(true))
  act(() => jest.runOnlyPendingTimers())
  expect(scrollTo.mock.calls).toEqual([[{ x: 300, y: 0, animated: false }]])
})
