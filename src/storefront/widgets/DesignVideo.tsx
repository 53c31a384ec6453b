import { use } from 'react'
import { ScreenWidth } from '@/kit/screen'
import { VideoPlayer } from '@/kit/VideoPlayer/VideoPlayer'
import { formatImgOssPath } from '@/vocabulary/pictures'
import { contentWidth } from '../designStyle'
import type { WidgetProps } from '../designTypes'

type Config = {
  /** An uploaded video, or `sourceInput`, an address entered by hand. */
  video?: string
  sourceInput?: string
  poster?: { src?: string }
  /** The aspect ratio. */
  _rate?: number
}

export default function DesignVideo({ designContext }: WidgetProps<Config>) {
  const { video, sourceInput, poster, _rate, __styles } = designContext
  const screen = use(ScreenWidth)
  const width = contentWidth(screen, __styles)
  return (
    <VideoPlayer
      src={formatImgOssPath(video || sourceInput)}
      poster={poster?.src}
      width={width}
      height={_rate ? width / _rate : undefined}
    />
  )
}
