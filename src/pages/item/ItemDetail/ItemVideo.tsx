import { use, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Icon } from '@/kit/Icon'
import { PageShown } from '@/kit/layers/PageLayers'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { VideoPlayer } from '@/kit/VideoPlayer/VideoPlayer'
import { ProductImage } from '@/shared/pictures/ProductImage'

type Props = {
  src: string
  poster?: string
  /** Playback stops when this becomes false. */
  isInView: boolean
}

/** Video of an item. A press toggles playback. */
export function ItemVideo({ src, poster, isInView }: Props) {
  const { width } = useWindowDimensions()
  const [isWanted, setWanted] = useState(false)
  const [hasStarted, setStarted] = useState(false)
  const [played, setPlayed] = useState(0)
  const [duration, setDuration] = useState(0)
  const isPageShown = use(PageShown)
  if (isWanted && !(isInView && isPageShown)) setWanted(false)

  const stop = () => {
    setWanted(false)
    setStarted(false)
    setPlayed(0)
  }
  const isFilm = /\w\.(flv|rvmb|mp4|avi|wmv)$/.test(src)
  return (
    <Pressable
      label={isWanted ? '暂停' : '播放视频'}
      disabled={!isFilm}
      pressedStyle={null}
      style={[styles.film, { width, height: width }]}
      onPress={() => {
        setStarted(true)
        setWanted(!isWanted)
      }}
    >
      {isFilm && hasStarted && (
        <VideoPlayer
          src={src}
          paused={!isWanted}
          controls={false}
          width={width}
          height={width}
          onLoad={video => setDuration(video.duration)}
          onProgress={position => setPlayed(position.currentTime)}
          onEnd={stop}
          onFail={stop}
          onPlayingChange={setWanted}
        />
      )}
      {!hasStarted && <ProductImage src={poster} size={width} style={StyleSheet.absoluteFill} />}
      {isFilm && !isWanted && (
        <View style={styles.centre}>
          <View style={styles.play}>
            <Icon type="right-fill" size={28} color="#fff" />
          </View>
        </View>
      )}
      <View style={[styles.progress, { width: `${shareOf(played, duration)}%` }]} />
    </Pressable>
  )
}

const shareOf = (played: number, duration: number) =>
  duration >= 1 ? Math.min((Math.floor(played) / Math.floor(duration)) * 100, 100) : 0

const styles = createStyle({
  film: { backgroundColor: '#000' },
  centre: {
    pointerEvents: 'none',
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  play: {
    width: 64,
    height: 64,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, .4)',
  },
  progress: { position: 'absolute', left: 0, bottom: 0, height: 3, backgroundColor: '$primaryColor' },
})
