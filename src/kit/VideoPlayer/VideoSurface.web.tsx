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
    // A video in the browser's cache is there before React listens to it.
    const { readyState = 0, duration = 0 } = video.current ?? {}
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
        // Browsers let a page that nobody has touched yet play without sound only.
        if (error.name !== 'NotAllowedError' || element.muted) throw error
        element.muted = true
        return element.play()
      })
      .catch(() => {
        // One that has failed before says so only now that somebody wants to see it.
        if (element.error) on.onError?.()
        else on.onPlayingChange(!element.paused)
      })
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
      onError={on.onError}
      onPlay={() => on.onPlayingChange(true)}
      onPause={event => !event.currentTarget.ended && on.onPlayingChange(false)}
    />
  )
}

const style: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' }
