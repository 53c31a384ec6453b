import { type CSSProperties, useEffect, useImperativeHandle, useRef } from 'react'
import type { VideoSurfaceProps } from './VideoSurface'

/** The browser's own video element. */
export default function VideoSurface({ ref, src, paused, controls, loop, muted, rate, ...on }: VideoSurfaceProps) {
  const video = useRef<HTMLVideoElement>(null)

  useImperativeHandle(ref, () => ({
    seek: seconds => {
      if (video.current) video.current.currentTime = seconds
    },
    enterFullscreen: () => void video.current?.requestFullscreen().catch(() => {}),
    exitFullscreen: () => void (document.fullscreenElement && document.exitFullscreen()),
  }))
  useEffect(() => {
    if (video.current) video.current.playbackRate = rate
  }, [rate])
  useEffect(() => {
    if (paused) video.current?.pause()
    // Browsers refuse to start a video with sound that nobody has touched: it then stays paused, and says so.
    else video.current?.play().catch(() => on.onPlayingChange(!video.current?.paused))
  }, [paused, src])

  return (
    <video
      ref={video}
      src={src}
      controls={controls}
      loop={loop}
      muted={muted}
      playsInline
      preload="metadata"
      style={style}
      onLoadedData={on.onReady}
      onLoadedMetadata={event => on.onLoad?.({ duration: event.currentTarget.duration })}
      onTimeUpdate={event => on.onProgress?.({ currentTime: event.currentTarget.currentTime })}
      onEnded={on.onEnd}
      onPlay={() => on.onPlayingChange(true)}
      onPause={event => !event.currentTarget.ended && on.onPlayingChange(false)}
    />
  )
}

const style: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' }
