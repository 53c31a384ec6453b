import { act } from 'react'
import { AppRegistry } from 'react-native'
import { WebFrame } from './WebFrame.web'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

async function frameOf(uri: string) {
  const root = document.body.appendChild(document.createElement('div'))
  AppRegistry.registerComponent('Frame', () => () => <WebFrame uri={uri} />)
  await act(async () => AppRegistry.runApplication('Frame', { rootTag: root }))
  return root.querySelector('iframe')
}

test('an embedded site cannot navigate the app or read its session', async () => {
  const frame = await frameOf('https://other.test/track?id=1')
  expect(frame?.src).toBe('https://other.test/track?id=1')
  expect(frame?.getAttribute('sandbox')).toContain('allow-same-origin')
  expect(frame?.getAttribute('sandbox')).not.toContain('allow-top-navigation')
  expect((await frameOf(`${location.origin}/files/page.html`))?.getAttribute('sandbox')).not.toContain('allow-same-origin')
})

test.each(['javascript:alert(1)', ' javascript:alert(1)', 'data:text/html,x', 'file:///etc', 'https://', ''])(
  'nothing is shown for "%s"',
  async uri => expect(await frameOf(uri)).toBeNull(),
)
