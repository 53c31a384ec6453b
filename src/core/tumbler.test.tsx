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

test('layers nest in their order, and a named update changes only those that listen', async () => {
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

test('a plugin that fails makes the whole fail, so that the root can offer to try again', async () => {
  const kernel = new Tumbler().plugin(() => Promise.reject(new Error('unreadable')))
  await expect(kernel.render(null)).rejects.toThrow('unreadable')
})
