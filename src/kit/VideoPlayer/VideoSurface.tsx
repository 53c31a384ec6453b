'use no memo'

import { useEventListener } from 'expo'
import { useVideoPlayer, VideoView } from 'expo-video'
import { type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { AppState, StyleSheet } from 'react-native'
import { withScheme } from '@/kit/imageProps'
import { toNativeUrl } from '@/platform/toNativeUrl'

export type VideoSurfaceHandle = { seek: (seconds: number) => void; enterFullscreen: () => void; exitFullscreen: () => void }

export type VideoSurfaceProps = {
  ref?: Ref<VideoSurfaceHandle>
  src: string
  paused: boolean
  controls: boolean
  loop: boolean
  muted: boolean
  rate: number
  onReady?: () => void
  onLoad?: (video: { duration: number }) => void
  onProgress?: (position: { currentTime: number }) => void
  onEnd?: () => void
  onError?: () => void
  /** Called when playback starts or stops, also by the video's own controls. */
  onPlayingChange: (playing: boolean) => void
}

/** The native video view. `VideoPlayer` loads it when there is a video to show. */
export default function VideoSurface({ ref, src, paused, controls, loop, muted, rate, ...on }: VideoSurfaceProps) {
  const view = useRef<VideoView>(null)
  const isFullscreen = useRef(false)
  /** What the player has last reported or been told. */
  const isPlaying = useRef(false)
  const player = useVideoPlayer(toNativeUrl(withScheme(src) ?? ''))

  useImperativeHandle(ref, () => ({
    seek: seconds => {
      player.currentTime = seconds
    },
    enterFullscreen: () => void view.current?.enterFullscreen(),
    exitFullscreen: () => void view.current?.exitFullscreen(),
  }))
  useEffect(() => {
    player.loop = loop
    player.muted = muted
    player.playbackRate = rate
    // On iOS, setting the rate starts the video.
    if (!isPlaying.current) player.pause()
    player.timeUpdateEventInterval = on.onProgress ? 0.25 : 0
  }, [player, loop, muted, rate, !on.onProgress])
  // The player could report another change before a normal effect runs.
  useLayoutEffect(() => {
    // Do not repeat a change that the player has reported. It may be outdated, and the player would report it again, for ever.
    if (paused !== isPlaying.current) return
    isPlaying.current = !paused
    if (paused) player.pause()
    else player.play()
  }, [player, paused])

  useEventListener(player, 'sourceLoad', ({ duration }) => on.onLoad?.({ duration }))
  useEventListener(player, 'timeUpdate', ({ currentTime }) => on.onProgress?.({ currentTime }))
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') on.onError?.()
  })
  useEffect(() => {
    // Without a connection, the video may have failed before its events were heard.
    if (player.status === 'error') on.onError?.()
  }, [])
  useEventListener(player, 'playToEnd', () => on.onEnd?.())
  useEventListener(player, 'playingChange', event => {
    // A video that is buffering still counts as playing.
    if (!event.isPlaying && player.status !== 'readyToPlay') return
    // Phones pause videos when the app goes to the background, but Android does not pause those that are still loading. There, a
    // full-screen video also puts the app in the background.
    if (event.isPlaying && AppState.currentState === 'background' && !isFullscreen.current) return player.pause()
    isPlaying.current = event.isPlaying
    on.onPlayingChange(event.isPlaying)
  })

  return (
    <VideoView
      ref={view}
      player={player}
      nativeControls={controls}
      contentFit="cover"
      style={StyleSheet.absoluteFill}
      onFirstFrameRender={on.onReady}
      onFullscreenEnter={() => {
        isFullscreen.current = true
      }}
      onFullscreenExit={() => {
        isFullscreen.current = false
      }}
    />
  )
}
