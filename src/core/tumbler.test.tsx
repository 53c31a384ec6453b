import { act, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Text } from 'react-native'
import { Tumbler } from './tumbler'

const Layer = ({ name, children }: { name: string; children?: ReactNode }) => (
  <>
    <Text>{name}</Text>
    {children}
  </>
)

test('plugins nest in their order, and a named update only changes those that listen to it', async () => {
  const kernel = new Tumbler()
    .plugin(async () => ({
      component: Layer,
      props: { name: 'outer' },
      subscribes: { rename: (name: string) => ({ name }) },
    }))
    .plugin(() => ({ component: Layer, props: { name: 'inner' } }))
  render(await kernel.render(<Text>app</Text>))
  const shown = () => screen.getAllByText(/./).map(element => element.props.children)
  expect(shown()).toEqual(['outer', 'inner', 'app'])

  await act(() => kernel.trigger<{ name: string }>('rename', async current => `${current.name} again`))
  expect(shown()).toEqual(['outer again', 'inner', 'app'])
})

test('a failing plugin makes the rendering fail, so that the app can offer to retry', async () => {
  const kernel = new Tumbler().plugin(() => Promise.reject(new Error('unreadable')))
  await expect(kernel.render(null)).rejects.toThrow('unreadable')
})
