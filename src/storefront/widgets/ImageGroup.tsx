import { use } from 'react'
import { View } from 'react-native'
import { Carousel } from '@/kit/Carousel/Carousel'
import { CommonImage } from '@/kit/CommonImage'
import { HorizontalScrollView } from '@/kit/HorizontalScrollView'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth, scaleSize } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'
import { cdnPathForDesign } from '@/vocabulary/pictures'
import type { WidgetProps } from '../designTypes'
import { LinkedPicture, type Picture } from '../LinkedPicture'
import { type ScheduleConfig, ScheduleView, trackScheduleClick, useLaunchSchedule } from '../launchSchedule'

type Config = ScheduleConfig & {
  imageType?: 'single' | 'carousel' | 'bigImageScroll' | 'smallImageScroll'
  imageItems?: Picture[]
  listHeight?: number
  /** Seconds between two pictures of a carousel. */
  carouselSlider?: number
  /** For small icons: rows per page and icons per row. */
  rowCount?: number
  columnCount?: number
  chamfer?: 'circle' | 'straight'
}
type GroupProps = Pick<WidgetProps<Config>, 'designContext' | 'gotoPage'> & { pictures: Picture[] }

/** A group of pictures: a column, a carousel, a horizontal list, or small icons with titles. */
export default function ImageGroup(props: WidgetProps<Config>) {
  const { designContext } = props
  const { schedule } = useLaunchSchedule(designContext)
  const planned = schedule && (schedule.imageList ?? []).map(image => ({ ...image, src: image.imageUrl, link: image.linkUrl }))
  const pictures = planned ?? designContext.imageItems ?? []
  const Group = designContext.imageType && groups[designContext.imageType]
  if (!Group || !pictures.length) return null

  const gotoPage = (link: string) => {
    trackScheduleClick(props, link)
    props.gotoPage(link)
  }
  return (
    <ScheduleView {...props}>
      <Group designContext={designContext} pictures={pictures} gotoPage={gotoPage} />
    </ScheduleView>
  )
}

const groups = {
  single: ({ pictures, ...props }: GroupProps) =>
    pictures.map((picture, index) => <ImageView key={index} imageItem={picture} {...props} />),

  carousel: ({ pictures, ...props }: GroupProps) => (
    <Carousel
      autoplay
      autoplayInterval={(props.designContext.carouselSlider ?? 1.5) * 1000}
      infinite
      dots
      dotStyle={styles.dot}
      dotActiveStyle={styles.activeDot}
      style={{ height: useHeight(props.designContext) }}
    >
      {pictures.map((picture, index) => (
        <ImageView key={index} imageItem={picture} {...props} />
      ))}
    </Carousel>
  ),

  bigImageScroll: ({ pictures, ...props }: GroupProps) => (
    <HorizontalScrollView style={{ height: useHeight(props.designContext) }}>
      {pictures.map((picture, index) => (
        <ImageView key={index} imageItem={picture} {...props} />
      ))}
    </HorizontalScrollView>
  ),

  smallImageScroll({ pictures, ...props }: GroupProps) {
    const { rowCount = 2, columnCount = 4 } = props.designContext
    const size = rowCount * columnCount
    const pages = Array.from({ length: Math.ceil(pictures.length / size) }, (_, page) =>
      pictures.slice(page * size, (page + 1) * size),
    )
    return (
      <Carousel dots={pages.length > 1} dotStyle={styles.greyDot} dotActiveStyle={styles.activeDot} style={styles.white}>
        {pages.map((page, index) => (
          <View key={index} style={styles.icons}>
            {page.map((picture, place) => (
              <SmallImageView key={place} imageItem={picture} {...props} />
            ))}
          </View>
        ))}
      </Carousel>
    )
  },
}

type ViewProps = Omit<GroupProps, 'pictures'> & { imageItem: Picture }

function ImageView({ imageItem, designContext, gotoPage }: ViewProps) {
  return (
    <View style={designContext.chamfer === 'circle' && styles.round}>
      <LinkedPicture picture={imageItem} width={use(ScreenWidth)} height={useHeight(designContext)} gotoPage={gotoPage} />
      {!!imageItem.title && (
        <View style={styles.band}>
          <Wrapper start="rgba(0,0,0,0)" end="#000" style={styles.shade}>
            <Text numberOfLines={1} style={styles.caption}>
              {imageItem.title}
            </Text>
          </Wrapper>
        </View>
      )}
    </View>
  )
}

function SmallImageView({ imageItem: { src, link, title }, designContext, gotoPage }: ViewProps) {
  const { columnCount = 4, chamfer } = designContext
  return (
    <Pressable
      accessibilityRole="link"
      label={title || '查看活动'}
      disabled={!link}
      style={[styles.cell, { flexBasis: `${100 / columnCount}%` }]}
      onPress={() => link && gotoPage(link)}
    >
      <CommonImage
        source={cdnPathForDesign({ src, width: 48, height: 48 })}
        resizeMode="stretch"
        style={[styles.icon, chamfer === 'circle' && styles.roundIcon]}
      />
      {!!title && (
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      )}
    </Pressable>
  )
}

const useHeight = ({ listHeight = 148 }: Config) => scaleSize(listHeight, use(ScreenWidth))

const styles = createStyle({
  white: { backgroundColor: '$white' },
  dot: { width: 4, height: 4, marginHorizontal: 2, borderRadius: 2, backgroundColor: '$white' },
  greyDot: { width: 4, height: 4, marginHorizontal: 2, borderRadius: 2, backgroundColor: '$colorTextDisabled' },
  activeDot: { backgroundColor: '$primaryColor' },
  band: { position: 'absolute', right: 0, bottom: 0, left: 0, height: 36, pointerEvents: 'none' },
  shade: { flex: 1, alignItems: 'center' },
  caption: { width: 158, marginBottom: 16, fontSize: 14, lineHeight: 20, textAlign: 'center', color: '$white' },
  icons: { flexDirection: 'row', flexWrap: 'wrap', paddingBottom: 8, backgroundColor: '$white' },
  cell: { height: 88, paddingVertical: 8, alignItems: 'center' },
  icon: { width: 48, height: 48 },
  roundIcon: { borderRadius: 16 },
  round: { borderRadius: 8, overflow: 'hidden' },
  title: { marginTop: 4, fontSize: 12, lineHeight: 16, textAlign: 'center', color: '$colorText' },
})
