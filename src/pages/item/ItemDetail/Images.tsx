import { useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { Carousel } from '@/kit/Carousel/Carousel'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { usePictureViewer } from '@/shared/pictures/usePictureViewer'
import { formatImgOssPath } from '@/vocabulary/pictures'
import { ItemPicture } from './ItemPicture'
import { ItemVideo } from './ItemVideo'
import type { ItemDetail } from './useItemDetail'

/** The item's video, followed by the pictures of the selected SKU or of the item. */
export function Images({ detail: { item, offer } }: { detail: ItemDetail }) {
  const { width } = useWindowDimensions()
  const files = item.mainImageAttachment?.files ?? []
  const pictures = offer.image ? [offer.image] : files.length ? files.map(({ url }) => url) : [item.mainImage]
  const before = item.videoUrl ? 1 : 0

  const [page, setPage] = useState(0)
  /** The newly selected SKU may have fewer pictures. */
  const picture = Math.min(page - before, pictures.length - 1)
  const { open, viewer } = usePictureViewer({
    data: pictures.map(url => ({ url: formatUrl(url) })),
    onChange: index => setPage(index + before),
  })

  return (
    <View style={[styles.box, { height: width }]}>
      <Carousel
        key={pictures.join()}
        selectedIndex={page}
        sliderWidth={width}
        itemWidth={width}
        style={{ height: width }}
        afterChange={setPage}
      >
        {!!item.videoUrl && <ItemVideo key="film" src={item.videoUrl} poster={item.mainImage} isInView={page === 0} />}
        {pictures.map((url, index) => (
          <Pressable
            key={url ?? index}
            label={`查看图片${index + 1}`}
            pressedStyle={null}
            onPress={() => open(Math.max(picture, 0))}
          >
            {url === item.mainImage ? <ItemPicture src={url} size={width} /> : <ProductImage src={url} size={width} />}
          </Pressable>
        ))}
      </Carousel>
      {picture >= 0 && (
        <Text style={styles.count}>
          {picture + 1}/{pictures.length}
        </Text>
      )}
      {viewer}
    </View>
  )
}

/** Leaves URLs of the mall's own host unchanged. */
const formatUrl = (url?: string) => (url?.startsWith('//') ? formatImgOssPath(url) : url)

const styles = createStyle({
  box: { backgroundColor: '$white' },
  count: {
    position: 'absolute',
    right: 12,
    bottom: 12,
    paddingHorizontal: 8,
    borderRadius: 10,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 20,
    color: '$white',
    backgroundColor: 'rgba(0, 0, 0, .3)',
  },
})
