import { act, createContext, use } from 'react'
import { AppRegistry } from 'react-native'
import { Modal } from '@/kit/Modal'
import { Pressable } from '@/kit/Pressable'
import { Text } from '@/kit/Text'
import { Portal } from './Portal'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

test('a sheet reads the contexts of the card around it, without pressing the card', async () => {
  const Town = createContext('上海')
  const Content = () => <Text>送至{use(Town)}</Text>
  const openProduct = jest.fn()
  const Page = () => (
    <Portal.Host>
      <Town value="北京">
        <Pressable onPress={openProduct}>
          <Modal visible>
            <Content />
          </Modal>
        </Pressable>
      </Town>
    </Portal.Host>
  )
  AppRegistry.registerComponent('page', () => Page)
  const root = document.body.appendChild(document.createElement('div'))
  await act(async () => AppRegistry.runApplication('page', { rootTag: root }))

  const content = [...document.querySelectorAll('div')].find(element => element.innerHTML === '送至北京')
  await act(async () => content?.click())
  expect(content).toBeTruthy()
  expect(openProduct).not.toHaveBeenCalled()
})
