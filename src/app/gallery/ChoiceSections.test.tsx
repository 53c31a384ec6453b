import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import type { Checkbox } from '@/kit/Checkbox'
import { ChoiceSections } from './ChoiceSections'

const mockDraws: unknown[] = []
jest.mock('@/kit/Checkbox', () => {
  const kit = jest.requireActual<{ Checkbox: typeof Checkbox }>('@/kit/Checkbox')
  return {
    Checkbox(props: ComponentProps<typeof Checkbox>) {
      mockDraws.push(props.children)
      return <kit.Checkbox {...props} />
    },
  }
})

test('pressing a checkbox in a list of five hundred re-renders its row, not the list', () => {
  render(<ChoiceSections />)
  expect(mockDraws).toContain('商品 2')
  mockDraws.length = 0
  fireEvent.press(screen.getByRole('checkbox', { name: '商品 3' }))
  expect(screen.getByRole('checkbox', { name: '商品 3' })).toBeChecked()
  expect(mockDraws).toEqual(['商品 3'])
})
