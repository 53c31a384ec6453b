import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useEffect } from 'react'
import { Toast } from '@/kit/Toast'
import { VideoPlayer } from './VideoPlayer'
import type { VideoSurfaceProps } from './VideoSurface'

test('if the code or the video fails to load, an error is shown, and the next press loads it again', async () => {
  const say = jest.spyOn(Toast, 'info').mockReturnValue(() => {})
  jest.spyOn(console, 'error').mockImplementation()
  const press = () => act(async () => fireEvent.press(screen.getByLabelText('播放')))
  jest.doMock('./VideoSurface', () => {
    throw new Error('offline')
  })
  render(<VideoPlayer src="https://mall.test/film.mp4" />)
  await press()
  expect(say.mock.calls).toEqual([['视频加载失败，请稍后重试']])

  const start = jest.fn()
  const surface = jest.fn((_: VideoSurfaceProps) => useEffect(start, []))
  jest.doMock('./VideoSurface', () => ({ __esModule: true, default: surface }))
  await press()
  expect(surface).toHaveBeenCalledWith(expect.objectContaining({ paused: false }), undefined)
  expect(say).toHaveBeenCalledTimes(1)

  act(() => surface.mock.lastCall?.[0].onError?.())
  expect(say).toHaveBeenCalledTimes(2)
  await press()
  expect(start).toHaveBeenCalledTimes(2)
})
