import { type CSSProperties, type SyntheticEvent, useEffect, useImperativeHandle, useRef } from 'react'
import type { VideoSurfaceProps } from './VideoSurface'

/** A `<video>` element. */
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
    // A cached video may be ready before React listens to its events, and one without a connection may have failed.
    const { readyState = 0, duration = 0, error } = video.current ?? {}
    if (error) on.onError?.()
    if (readyState >= HTMLMediaElement.HAVE_METADATA) on.onLoad?.({ duration })
    if (readyState >= HTMLMediaElement.HAVE_CURRENT_DATA) on.onReady?.()
  }, [])
  useEffect(() => {
    if (video.current) video.current.playbackRate = rate
  }, [rate])
  useEffect(() => {
    const element = video.current
    if (!element) return
    if (paused) return element.pause()
    element
      .play()
      .catch(error => {
        // Browsers only allow playback without sound until the user has interacted with the page.
        if (error.name !== 'NotAllowedError' || element.muted) throw error
        element.muted = true
        return element.play()
      })
      .catch(() => !element.error && on.onPlayingChange(!element.paused))
  }, [paused, src])
  // Events arrive late: the video may already have changed again.
  const reportPlaying = ({ currentTarget: { paused, ended } }: SyntheticEvent<HTMLVideoElement>) => {
    if (!ended) on.onPlayingChange(!paused)
  }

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
      onError={on.onError}
      onPlay={reportPlaying}
      onPause={reportPlaying}
    />
  )
}

const style: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' }
