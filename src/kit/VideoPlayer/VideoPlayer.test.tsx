import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Toast } from '@/kit/Toast'
import { VideoPlayer } from './VideoPlayer'

test('a player whose code fails to load shows an error, and the next press loads it again', async () => {
  const say = jest.spyOn(Toast, 'info').mockReturnValue(() => {})
  jest.spyOn(console, 'error').mockImplementation()
  const press = () => act(async () => fireEvent.press(screen.getByLabelText('播放')))
  jest.doMock('./VideoSurface', () => {
    throw new Error('offline')
  })
  render(<VideoPlayer src="https://mall.test/film.mp4" />)
  await press()
  expect(say.mock.calls).toEqual([['视频加载失败，请稍后重试']])

  const surface = jest.fn(() => null)
  jest.doMock('./VideoSurface', () => ({ __esModule: true, default: surface }))
  await press()
  expect(surface).toHaveBeenCalledWith(expect.objectContaining({ paused: false }), undefined)
  expect(say).toHaveBeenCalledTimes(1)
})
