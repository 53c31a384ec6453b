import { use } from 'react'
import { StyleSheet } from 'react-native'
import { Box } from '@/kit/Box'
import { Carousel } from '@/kit/Carousel/Carousel'
import { CommonImage } from '@/kit/CommonImage'
import { Image } from '@/kit/Image'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { cdnPathForDesign } from '@/vocabulary/pictures'
import { contentWidth } from '../designStyle'
import type { WidgetProps } from '../designTypes'

type LeadIcon = { title?: string; src?: string; href?: string }
type Config = {
  leads?: LeadIcon[]
  /** Icons per row. */
  row?: number
  /** Rows per page. */
  col?: number
  /** The gap between two rows. */
  margin?: number
  textColor?: string
  bgSelBtn?: 'bgImg' | 'bgColor'
  bgImg?: { src?: string }
  bgColor?: string
}

/** Round icons with short titles on swipeable pages. */
export function Lead({ designContext, gotoPage }: WidgetProps<Config>) {
  const { leads = [], row = 5, col = 2, margin = 16, textColor, bgSelBtn, bgImg, bgColor, __styles } = designContext
  const screen = use(ScreenWidth)
  const pages = handlePaging(leads, row * col)
  if (!pages.length) return null

  const width = contentWidth(screen, __styles)
  const height = 70 * col + margin * (col - 1) + 24
  return (
    <Box>
      {bgSelBtn === 'bgImg' && (
        <Image source={cdnPathForDesign({ src: bgImg?.src, width: screen, height })} resizeMode="cover" style={styles.backdrop} />
      )}
      <Carousel style={{ width, height }}>
        {pages.map((page, index) => (
          <Box key={index} style={[styles.page, { height }, bgSelBtn === 'bgColor' && { backgroundColor: bgColor }]}>
            {page.map(({ title = '', src, href }, place) => (
              <Pressable
                key={place}
                accessibilityRole="link"
                label={title}
                disabled={!href}
                style={[styles.cell, { width: (width - 24) / row, marginBottom: place < row * (col - 1) ? margin : 0 }]}
                onPress={() => href && gotoPage(href)}
              >
                <CommonImage source={cdnPathForDesign({ src, width: 48, height: 48 })} style={styles.icon} />
                <Text numberOfLines={1} style={[styles.title, { color: textColor }]}>
                  {title.slice(0, 4)}
                </Text>
              </Pressable>
            ))}
          </Box>
        ))}
      </Carousel>
    </Box>
  )
}

/** Splits the icons into pages of `size`. Omits icons without a title and a picture. */
export function handlePaging(leads: LeadIcon[], size: number) {
  const shown = leads.filter(({ title, src }) => title || src)
  return Array.from({ length: Math.ceil(shown.length / size) }, (_, page) => shown.slice(page * size, (page + 1) * size))
}

const styles = createStyle({
  backdrop: { ...StyleSheet.absoluteFill },
  page: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start', padding: 12 },
  cell: { alignItems: 'center' },
  icon: { width: 48, height: 48, borderRadius: 24 },
  title: { height: 14, marginTop: 8, fontSize: 12, lineHeight: 14 },
})
