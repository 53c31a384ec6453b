import { act } from 'react'
import { AppRegistry } from 'react-native'
import { Modal } from '@/kit/Modal'
import { Portal } from './Portal'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true, matchMedia: () => ({ matches: false }) })

AppRegistry.registerComponent('page', () => Portal.Host)

test('a dialog takes the focus, closes on Escape and restores the focus', async () => {
  const page = document.body.appendChild(document.createElement('div'))
  const button = document.body.appendChild(document.createElement('button'))
  await act(async () => AppRegistry.runApplication('page', { rootTag: page }))
  button.focus()
  const onClose = jest.fn()
  await act(
    async () =>
      void Modal.prompt({ title: '原因', input: ['remark'], placeholder: ['请输入'], actions: [], maskClosable: true, onClose }),
  )
  expect(document.activeElement?.getAttribute('placeholder')).toBe('请输入')

  await press('Escape')
  expect(onClose).toHaveBeenCalledTimes(1)
  expect(document.activeElement).toBe(button)
})

const press = (key: string) =>
  act(
    async () =>
      void document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true })),
  )
