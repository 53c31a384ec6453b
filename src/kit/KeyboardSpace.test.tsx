import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter, StyleSheet, View } from 'react-native'
import { KeyboardSpace } from './KeyboardSpace'

test('the space below the keyboard is free again after it has closed', async () => {
  render(
    <KeyboardSpace>
      <View testID="content" />
    </KeyboardSpace>,
  )
  const space = screen.UNSAFE_getByType(KeyboardSpace)
  const free = () => StyleSheet.flatten(space.findByType(View).props.style).paddingBottom ?? 0
  await act(async () => fireEvent(screen.getByTestId('content'), 'layout', { persist() {}, nativeEvent: { layout: window } }))
  await act(async () => DeviceEventEmitter.emit('keyboardDidShow', event(452)))
  expect(free()).toBe(348)
  // The value that Android reports for an edge-to-edge window.
  await act(async () => DeviceEventEmitter.emit('keyboardDidHide', event(720)))
  expect(free()).toBe(0)
})

const window = { x: 0, y: 0, width: 360, height: 800 }
const event = (screenY: number) => ({ duration: 0, endCoordinates: { screenX: 0, screenY, width: 360, height: 800 - screenY } })
