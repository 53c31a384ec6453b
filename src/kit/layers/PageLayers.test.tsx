import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { use, useState } from 'react'
import { Text } from 'react-native'
import { createContext } from '@/kit/createContext'
import { Modal } from '@/kit/Modal'
import { Pressable } from '@/kit/Pressable'
import { confirm } from '@/shared/dialogs/dialogs'
import { FooterBackground } from '@/shared/page/FooterBackground'
import { PageLayers } from './PageLayers'
import { Portal } from './Portal'

const hidden = { includeHiddenElements: true }

test('a sheet can read the contexts of its page', () => {
  const Town = createContext('上海')
  const Shown = () => <Text>送至{use(Town)}</Text>
  function Page() {
    const [town, setTown] = useState('北京')
    return (
      <Town value={town}>
        <Text onPress={() => setTown('广州')}>更换</Text>
        <Modal visible>
          <Shown />
        </Modal>
      </Town>
    )
  }
  render(
    <Portal.Host>
      <Page />
    </Portal.Host>,
  )
  expect(screen.getByText('送至北京')).toBeTruthy()
  fireEvent.press(screen.getByText('更换', hidden))
  expect(screen.getByText('送至广州')).toBeTruthy()
  expect(screen.queryByText('更换')).toBeNull()
})

test('an open sheet keeps its state when the code of another page loads', () => {
  const Note = () => {
    const [note, setNote] = useState('')
    return <Text onPress={() => setNote('货到付款')}>备注：{note}</Text>
  }
  const page = () => (
    <Portal.Host>
      <Modal visible>
        <Note />
      </Modal>
    </Portal.Host>
  )
  render(page())
  fireEvent.press(screen.getByText('备注：'))
  createContext('上海')
  screen.rerender(page())
  expect(screen.getByText('备注：货到付款')).toBeTruthy()
})

test('a sheet that fails to render can be closed, and its page keeps working', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  const onClose = jest.fn()
  const Broken = () => {
    throw new Error('unexpected answer')
  }
  render(
    <Portal.Host>
      <Text>我的订单</Text>
      <Modal visible onClose={onClose}>
        <Broken />
      </Modal>
    </Portal.Host>,
  )
  expect(screen.getByText('我的订单', hidden)).toBeTruthy()
  fireEvent.press(screen.getByText('内容加载失败，点击关闭'))
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('a confirmation closes together with its page, and counts as cancelled', async () => {
  const client = (hasPage: boolean) => <Portal.Host>{hasPage && <PageLayers isShown>{null}</PageLayers>}</Portal.Host>
  render(client(true))
  let asked = Promise.resolve<boolean | undefined>(undefined)
  act(() => {
    asked = confirm('确定删除吗？')
  })
  expect(screen.getByText('确定删除吗？')).toBeTruthy()
  screen.rerender(client(false))
  expect(screen.queryByText('确定删除吗？')).toBeNull()
  await expect(asked).resolves.toBe(false)
})

const newcomers = {
  'a page': <PageLayers isShown>{null}</PageLayers>,
  'a sheet': <Modal visible />,
  "a page's footer": <FooterBackground />,
}
let begin = performance.now()
test.each(Object.entries(newcomers))('a tap does not count for %s that has just appeared under the finger', (_, newcomer) => {
  const clock = jest.spyOn(performance, 'now')
  const at = (time: number) => clock.mockReturnValue(begin + time)
  // Long after the taps of the previous test.
  begin += 60_000
  const pay = jest.fn()
  const client = (hasCome: boolean) => (
    <Portal.Host>
      <Pressable label="支付" onPress={pay} />
      {hasCome && newcomer}
    </Portal.Host>
  )
  const tap = (time: number) => {
    at(time)
    fireEvent.press(screen.getByLabelText('支付', hidden), { nativeEvent: { pageX: 100, pageY: 700 } })
  }
  render(client(false))
  tap(0)
  at(900)
  screen.rerender(client(true))
  tap(1000)
  expect(pay).toHaveBeenCalledTimes(1)
  tap(1600)
  expect(pay).toHaveBeenCalledTimes(2)
})
