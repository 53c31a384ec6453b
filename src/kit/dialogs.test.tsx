import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AccessibilityInfo, BackHandler, Text } from 'react-native'
import { Portal } from './layers/Portal'
import { Modal } from './Modal'
import { Popover } from './Popover/Popover'
import { Toast } from './Toast'

beforeEach(() => {
  jest.useFakeTimers()
  render(
    <Portal.Host>
      <Text>页面</Text>
    </Portal.Host>,
  )
})
afterEach(() => pass(10_000))

test('an alert stays until a button closes it', () => {
  const remove = jest.fn()
  act(() => {
    Modal.alert({
      title: '确定删除吗？',
      actions: [
        { text: '取消', cancel: true },
        { text: '删除', onPress: remove.mockImplementation(close => close()) },
      ],
    })
  })
  fireEvent.press(screen.getByText('取消'))
  fireEvent.press(screen.getByTestId('overlay-mask', { includeHiddenElements: true }))
  pass(1000)
  expect(screen.getByText('确定删除吗？')).toBeTruthy()

  fireEvent.press(screen.getByText('删除'))
  pass(300)
  expect(remove).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('确定删除吗？')).toBeNull()
})

test.each([
  [
    'cancels',
    {
      actions: [
        { text: '不', cancel: true, onPress: answer('不') },
        { text: '好', onPress: answer('好') },
      ],
    },
    ['不'],
  ],
  ['presses the only button', { actions: [{ text: '知道了', onPress: answer('知道了') }] }, ['知道了']],
  ['closes any other alert and calls onClose', { actions: [], onClose: () => answers.push('关') }, ['关']],
])('the back button %s', (_, options, expected) => {
  const back = jest.spyOn(BackHandler, 'addEventListener')
  answers.length = 0
  act(() => void Modal.alert({ title: '提示', ...options }))
  act(() => void back.mock.calls.at(-1)?.[1]({ type: 'hardwareBackPress', timeStamp: 0 }))
  pass(300)
  expect(answers).toEqual(expected)
  expect(screen.queryByText('提示')).toBeNull()
})

test('screen readers move into a dialog once it has opened', () => {
  const move = jest.mocked(AccessibilityInfo.sendAccessibilityEvent).mockClear()
  let close = () => {}
  act(() => {
    close = Modal.alert({ title: '删除' })
  })
  expect(move).not.toHaveBeenCalled()
  pass(500)
  expect(move).toHaveBeenCalledTimes(1)
  act(close)
})

test('two open prompts do not share their inputs, and return the typed texts', () => {
  const values: unknown[] = []
  const ask = (title: string) =>
    Modal.prompt({
      title,
      input: ['remark', 'phone'],
      placeholder: [`${title}备注`, `${title}电话`],
      actions: [
        {
          text: `${title}确定`,
          confirm: true,
          onPress: (close, typed) => {
            values.push(typed)
            close()
          },
        },
      ],
    })
  act(() => void ask('甲'))
  act(() => void ask('乙'))
  fireEvent.changeText(screen.getByPlaceholderText('甲备注', { includeHiddenElements: true }), '一')
  fireEvent.changeText(screen.getByPlaceholderText('乙备注'), '二')
  fireEvent.press(screen.getByText('乙确定'))
  pass(300)
  fireEvent.press(screen.getByText('甲确定'))
  expect(values).toEqual([{ remark: '二' }, { remark: '一' }])
})

test('a toast that is shown right after hiding all others stays', () => {
  const onClose = jest.fn()
  act(() => {
    Toast.loading('加载中', 0)
    Toast.hide()
    Toast.success({ content: '已保存', duration: 2, onClose })
  })
  pass(200)
  expect(screen.queryByText('加载中')).toBeNull()
  expect(screen.getByText('已保存')).toBeTruthy()
  pass(2000)
  expect(onClose).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('已保存')).toBeNull()
})

test('choosing an item closes the menu, unless it is not closable', () => {
  const choose = jest.fn()
  const menu = (closable: boolean) => (
    <Portal.Host>
      <Popover
        visible
        closable={closable}
        overlay={
          <>
            <Popover.Item text="本月" onPress={choose} />
            <Popover.Item text="本年" />
          </>
        }
      >
        <Text>时间</Text>
      </Popover>
    </Portal.Host>
  )
  render(menu(true))
  fireEvent.press(screen.getByText('本月'))
  pass(300)
  expect(choose).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('本月')).toBeNull()

  render(menu(false))
  fireEvent.press(screen.getByText('本月'))
  pass(300)
  expect(screen.getByText('本月')).toBeTruthy()
})

const pass = (time: number) => act(() => jest.advanceTimersByTime(time))
const answers: string[] = []
function answer(text: string) {
  return (close: () => void) => {
    answers.push(text)
    close()
  }
}
