import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { VideoSurfaceProps } from '@/kit/VideoPlayer/VideoSurface'
import { ItemVideo } from './ItemVideo'

const mockSurface = jest.fn((_: VideoSurfaceProps) => null)
jest.mock('@/kit/VideoPlayer/VideoSurface', () => ({ __esModule: true, default: mockSurface }))

test('the button shows what the player does, also if it goes on by itself after an interruption', async () => {
  render(<ItemVideo src="https://mall.test/film.mp4" isInView />)
  await act(async () => fireEvent.press(screen.getByLabelText('播放视频')))
  for (const [playing, label] of [
    [false, '播放视频'],
    [true, '暂停'],
  ] as const) {
    act(() => mockSurface.mock.lastCall?.[0].onPlayingChange(playing))
    expect(screen.getByLabelText(label)).toBeTruthy()
  }
})
