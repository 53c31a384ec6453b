import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { AutoHeightImage } from './AutoHeightImage'

test('the height follows the first size that the phone reports, not the rounded ones of reduced copies', () => {
  const view = render(<AutoHeightImage width={336} uri="https://mall.test/1.jpg" />)
  const load = (width: number, height: number) => {
    fireEvent(screen.root, 'load', { nativeEvent: { source: { width, height } } })
    return StyleSheet.flatten(screen.root.props.style).height
  }
  expect(load(1000, 750)).toBe(252)
  expect(load(999, 750)).toBe(252)
  view.rerender(<AutoHeightImage width={336} uri="https://mall.test/2.jpg" />)
  expect(load(1000, 1000)).toBe(336)
})
