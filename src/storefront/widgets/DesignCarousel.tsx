import { use } from 'react'
import { Carousel } from '@/kit/Carousel/Carousel'
import { ScreenWidth, scaleSize } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { contentWidth } from '../designStyle'
import type { WidgetProps } from '../designTypes'
import { LinkedPicture, type Picture } from '../LinkedPicture'

type Config = {
  carousel?: { carouselItems?: Picture[] }
  height?: number
  /** Seconds between two pictures. */
  time?: number
  /** "1" enables rounded corners. */
  borderType?: string
}

export function DesignCarousel({ designContext, gotoPage }: WidgetProps<Config>) {
  const { carousel, time = 3, borderType, __styles } = designContext
  const screen = use(ScreenWidth)
  const width = contentWidth(screen, __styles)
  const height = scaleSize(designContext.height ?? 148, screen)
  const borderRadius = borderType === '1' ? 8 : 0
  const pictures = carousel?.carouselItems ?? []
  if (!pictures.length) return null
  return (
    <Carousel
      autoplay
      autoplayInterval={time * 1000}
      infinite
      dots
      dotStyle={styles.dot}
      dotActiveStyle={styles.activeDot}
      style={[styles.box, { width, height, borderRadius }]}
    >
      {pictures.map((picture, index) => (
        <LinkedPicture
          key={index}
          priority={index ? undefined : 'high'}
          picture={picture}
          width={width}
          height={height}
          radius={borderRadius}
          gotoPage={gotoPage}
        />
      ))}
    </Carousel>
  )
}

const styles = createStyle({
  box: { overflow: 'hidden', backgroundColor: '$white' },
  dot: { width: 4, height: 4, marginHorizontal: 2, borderRadius: 2, backgroundColor: '$colorTextDisabled' },
  activeDot: { backgroundColor: '$primaryColor' },
})
