import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { launchCameraAsync, launchImageLibraryAsync, requestCameraPermissionsAsync } from 'expo-image-picker'
import { Portal } from '@/kit/layers/Portal'
import { ImagePicker } from './ImagePicker'

jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  launchCameraAsync: jest.fn(),
  launchImageLibraryAsync: jest.fn(),
  requestCameraPermissionsAsync: jest.fn(async () => ({ granted: false })),
}))

const held = [{ url: 'https://mall.test/1.jpg' }, { url: 'https://mall.test/2.jpg' }]
const press = (name: string) =>
  act(async () => {
    fireEvent.press(screen.queryByText(name) ?? screen.getByLabelText(name))
  })

test('images from the album are prepared for the upload, up to the maximum number', async () => {
  const picked = { uri: 'file:///cache/9f.jpeg', fileName: 'IMG_1.HEIC', mimeType: 'image/heic', fileSize: 2048 }
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: [{ ...picked, width: 1, height: 1 }] })
  const upload = jest.fn(async () => 'done')
  const onChange = jest.fn()
  render(
    <Portal.Host>
      <ImagePicker files={held} maxLength={4} multiple upload={upload} onChange={onChange} />
    </Portal.Host>,
  )
  await press('添加图片')
  await press('相册')
  expect(launchImageLibraryAsync).toHaveBeenCalledWith(expect.objectContaining({ selectionLimit: 2 }))
  expect(upload).not.toHaveBeenCalled()
  expect(await onChange.mock.calls[0][0]()).toBe('done')
  expect(upload).toHaveBeenCalledWith([expect.objectContaining({ uri: picked.uri, name: '9f.jpeg', type: 'image/jpeg' })])
})

test('without access to the camera, a dialog offers to open the settings', async () => {
  render(
    <Portal.Host>
      <ImagePicker files={[]} sourceType={['camera']} />
    </Portal.Host>,
  )
  await press('添加图片')
  expect(requestCameraPermissionsAsync).toHaveBeenCalled()
  expect(launchCameraAsync).not.toHaveBeenCalled()
  expect(screen.getByText('前往设置')).toBeTruthy()
  await press('取消')
})

test('deleting in the viewer removes the current image', async () => {
  const onRemove = jest.fn()
  render(
    <Portal.Host>
      <ImagePicker files={held} maxLength={2} onRemove={onRemove} />
    </Portal.Host>,
  )
  expect(screen.queryByLabelText('添加图片')).toBeNull()
  await press('查看图片2')
  expect(screen.getByText('2 / 2')).toBeTruthy()
  await press('删除')
  expect(onRemove).toHaveBeenCalledWith([held[0]], 1)
  expect(screen.queryByText('2 / 2')).toBeNull()
})
