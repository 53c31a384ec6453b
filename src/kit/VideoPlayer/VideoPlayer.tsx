import { type ComponentType, lazy, type Ref, Suspense, use, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { boxNone } from '@/kit/boxNone'
import { Icon } from '@/kit/Icon'
import { Image } from '@/kit/Image'
import { useKitLocale } from '@/kit/kitLocale'
import { PageShown } from '@/kit/layers/PageLayers'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { useSyncedState } from '@/kit/useSyncedState'
import { importChunk } from '@/platform/importChunk'
import type { VideoSurfaceHandle, VideoSurfaceProps } from './VideoSurface'

export type VideoHandle = {
  play: () => void
  pause: () => void
  /** Same as `pause`: the position is kept. */
  stop: () => void
  seek: (seconds: number) => void
  requestFullScreen: () => void
  exitFullScreen: () => void
}

type Props = Pick<VideoSurfaceProps, 'onReady' | 'onLoad' | 'onProgress'> & {
  ref?: Ref<VideoHandle>
  src?: string
  poster?: string
  paused?: boolean
  controls?: boolean
  loop?: boolean
  muted?: boolean
  /** Shows a menu for the playback rate. */
  speed?: boolean
  width?: number
  height?: number
  /** Replaces the default behaviour at the end: pause, show the poster and return to the start. */
  onEnd?: () => void
  onFail?: () => void
  /** Called when playback starts or stops, also if the phone has paused the video. */
  onPlayingChange?: (playing: boolean) => void
  style?: StyleProp<ViewStyle>
  locale?: { speed?: string; default?: string }
}

/** Plays a video until another page covers it. The code for playing is lazy-loaded. */
export function VideoPlayer({ ref, src = '', poster, controls = true, loop = false, muted = false, speed, ...props }: Props) {
  const { paused: wanted = true, onReady, onLoad, onProgress } = props
  const [followed, setFollowed] = useState(wanted)
  const [paused, setPaused] = useSyncedState(wanted)
  const [hasFailed, setFailed] = useState(false)
  const [isPosterShown, showPoster] = useState(true)
  const [isSpeedShown, showSpeed] = useState(!poster)
  const [rate, setRate] = useState(1)
  const surface = useRef<VideoSurfaceHandle>(null)
  const rewinding = useRef<ReturnType<typeof setTimeout>>(undefined)
  const window = useWindowDimensions()

  if (wanted !== followed) {
    setFollowed(wanted)
    setFailed(false)
    if (poster) showSpeed(false)
  }
  const isPageShown = use(PageShown)
  if (!isPageShown && !paused) setPaused(true)

  const rewind = () => {
    clearTimeout(rewinding.current)
    rewinding.current = undefined
    surface.current?.seek(0)
  }
  const play = () => {
    if (rewinding.current) rewind()
    setFailed(false)
    setPaused(false)
  }
  const pause = () => setPaused(true)
  const end = () => {
    if (loop) return
    pause()
    showPoster(true)
    rewinding.current = setTimeout(rewind, 1000)
  }
  const fail = () => {
    // No error message before the user has tried to play the video.
    if (!paused) Toast.info('视频加载失败，请稍后重试')
    pause()
    // The next attempt needs a new player.
    setFailed(true)
    showPoster(true)
    props.onFail?.()
  }
  useEffect(() => () => clearTimeout(rewinding.current), [])
  useImperativeHandle(ref, () => ({
    play,
    pause,
    stop: pause,
    seek: seconds => surface.current?.seek(seconds),
    requestFullScreen: () => surface.current?.enterFullscreen(),
    exitFullScreen: () => surface.current?.exitFullscreen(),
  }))

  const style = StyleSheet.flatten(props.style) ?? {}
  const width = Math.round(props.width ?? numberOf(style.width) ?? window.width)
  const height = Math.round(props.height ?? numberOf(style.height) ?? (window.width * 233) / 414)

  return (
    <View style={[styles.box, props.style, { width, height }]}>
      {src !== '' && !hasFailed && (
        <Suspense fallback={null}>
          <VideoSurface
            key={src}
            ref={surface}
            src={src}
            paused={paused}
            controls={controls}
            loop={loop}
            muted={muted}
            rate={rate}
            onReady={onReady}
            onLoad={onLoad}
            onProgress={onProgress}
            onEnd={props.onEnd ?? end}
            onError={fail}
            onPlayingChange={playing => {
              setPaused(!playing)
              if (playing) showPoster(false)
              props.onPlayingChange?.(playing)
            }}
          />
        </Suspense>
      )}
      {poster && isPosterShown && paused && <Image source={{ uri: poster }} resizeMode="cover" style={StyleSheet.absoluteFill} />}
      {controls && paused && (
        <View style={[styles.centre, boxNone]}>
          <Pressable
            label="播放"
            style={styles.play}
            onPress={() => {
              showSpeed(true)
              showPoster(false)
              play()
            }}
          >
            <Icon type="right-fill" size={24} color="#fff" />
          </Pressable>
        </View>
      )}
      {speed && isSpeedShown && <SpeedMenu rate={rate} onChange={setRate} locale={props.locale} />}
    </View>
  )
}

type Surface = { default: ComponentType<VideoSurfaceProps> }

/** If the chunk does not arrive, the next press requests it again. */
const load = (): Promise<Surface> =>
  importChunk(() => import('./VideoSurface')).catch(() => {
    VideoSurface = lazy(load)
    return { default: Missing }
  })
let VideoSurface = lazy(load)

function Missing({ onError }: VideoSurfaceProps) {
  useEffect(() => onError?.(), [])
  return null
}

const rates = [0.75, 1, 1.25, 1.5, 2]

function SpeedMenu({ rate, onChange, locale }: { rate: number; onChange: (rate: number) => void; locale: Props['locale'] }) {
  const [isOpen, setOpen] = useState(false)
  const texts = useKitLocale('Video', locale)
  const labelOf = (value: number) => `${Number.isInteger(value) ? value.toFixed(1) : value}X`

  if (!isOpen) {
    return (
      <Pressable style={styles.speed} onPress={() => setOpen(true)}>
        <Text style={styles.speedText}>【{rate === 1 ? texts.speed : labelOf(rate)}】</Text>
      </Pressable>
    )
  }
  return (
    <View style={StyleSheet.absoluteFill}>
      <Pressable label="关闭" style={styles.outside} onPress={() => setOpen(false)} />
      <View style={styles.menu} accessibilityRole="radiogroup">
        {rates.map(value => (
          <Pressable
            key={value}
            accessibilityRole="radio"
            aria-checked={value === rate}
            onPress={() => {
              onChange(value)
              setOpen(false)
            }}
          >
            <Text style={value === rate ? styles.chosenRate : styles.rate}>
              {labelOf(value)}
              {value === 1 && `(${texts.default})`}
            </Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const numberOf = (size: unknown) => (typeof size === 'number' ? size : undefined)

const styles = createStyle({
  box: { maxWidth: '100%', backgroundColor: '#000', overflow: 'hidden' },
  centre: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  play: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, .5)',
  },
  speed: { position: 'absolute', right: 6, bottom: '50%', paddingVertical: 5 },
  speedText: { color: '$white' },
  outside: { flex: 1 },
  menu: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: '35%',
    paddingVertical: 20,
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: 'rgba(128, 128, 128, .3)',
  },
  rate: { fontSize: 14, color: '$white' },
  chosenRate: { fontSize: 14, color: '$color_primary' },
})
