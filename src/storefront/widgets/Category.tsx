import { use, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { flow, listOf } from '@/core/operations'
import { Avatar } from '@/kit/Avatar'
import { Carousel } from '@/kit/Carousel/Carousel'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth, scaleSize } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Answer } from '@/shared/page/Answer'
import { useRecord } from '@/shared/reading/useRecord'
import { cdnPathForDesign } from '@/vocabulary/pictures'
import type { WidgetProps } from '../designTypes'
import { LinkedPicture, type Picture } from '../LinkedPicture'

export type FrontCategoryNode = {
  id: number
  name: string
  children?: FrontCategoryNode[]
  /** Only on the third level. */
  logo?: string
  /** Pictures shown above the subcategories; only on the first level. */
  carousel?: Picture[]
}

/** The category tree. */
export const getCategoryList = () => flow<FrontCategoryNode[]>('b2b_item_QueryPlatformFrontCategoryTreeFlow', {}).then(listOf)

/** `height`: the height of a category's pictures at a width of 267. */
type Config = { height?: number }

/** The first level of categories on the left, and the subcategories of the selected one beside it. */
export default function Category({ designContext: { height = 96 }, gotoPage }: WidgetProps<Config>) {
  const tree = useRecord({ getData: getCategoryList })
  const [chosenId, choose] = useState<number>()
  const width = use(ScreenWidth) - 96 - 12
  return (
    <Answer of={tree} emptyLabel="暂无分类">
      {categories => <Columns {...{ categories, chosenId, choose, gotoPage }} width={width} height={(width / 267) * height} />}
    </Answer>
  )
}

type ColumnsProps = Pick<WidgetProps, 'gotoPage'> & {
  categories: FrontCategoryNode[]
  chosenId?: number
  choose: (id: number) => void
  /** The size of a category's pictures. */
  width: number
  height: number
}

function Columns({ categories, chosenId, choose, width, height, gotoPage }: ColumnsProps) {
  const chosen = categories.find(({ id }) => id === chosenId) ?? categories[0]
  return (
    <View style={styles.columns}>
      <ScrollView style={styles.left} showsVerticalScrollIndicator={false} scrollsToTop={false} role="tablist">
        {categories.map(category => {
          const isChosen = category === chosen
          return (
            <Pressable
              key={category.id}
              role="tab"
              aria-selected={isChosen}
              style={[styles.first, isChosen && styles.chosen]}
              onPress={() => choose(category.id)}
            >
              {isChosen && <View style={styles.mark} />}
              <Text numberOfLines={1} style={[styles.firstName, isChosen && styles.chosenName]}>
                {category.name}
              </Text>
            </Pressable>
          )
        })}
      </ScrollView>
      {/* The key resets the scroll position. */}
      <ScrollView key={chosen?.id} style={styles.right} showsVerticalScrollIndicator={false}>
        <Pictures pictures={chosen?.carousel} width={width} height={height} gotoPage={gotoPage} />
        {chosen?.children?.map(({ id, name, children }) => (
          <View key={id} style={styles.second}>
            <Text numberOfLines={1} style={styles.secondName} accessibilityRole="header">
              {name}
            </Text>
            <View style={styles.grid}>
              {children?.map(child => (
                <Third key={child.id} category={child} />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  )
}

type PicturesProps = Pick<ColumnsProps, 'gotoPage' | 'width' | 'height'> & { pictures?: Picture[] }

function Pictures({ pictures = [], width, height, gotoPage }: PicturesProps) {
  if (!pictures.length) return null
  const slides = pictures.map((picture, index) => (
    <LinkedPicture key={index} picture={picture} width={width} height={height} radius={8} gotoPage={gotoPage} />
  ))
  return (
    <View style={[styles.pictures, { height }]}>
      {slides.length > 1 ? (
        <Carousel autoplay infinite style={{ width, height }}>
          {slides}
        </Carousel>
      ) : (
        slides
      )}
    </View>
  )
}

function Third({ category: { id, name, logo } }: { category: FrontCategoryNode }) {
  const size = scaleSize(48, use(ScreenWidth))
  return (
    <Pressable
      accessibilityRole="link"
      style={styles.third}
      onPress={() => NavigationService.navigate('Search', { frontCategoryId: id })}
    >
      {logo ? (
        <CommonImage source={cdnPathForDesign({ src: logo, width: size, height: size })} style={{ width: size, height: size }} />
      ) : (
        <Avatar text={name} size={60} fontSize={13} backgroundColor="#CC342C" />
      )}
      <Text numberOfLines={1} style={styles.thirdName}>
        {name}
      </Text>
    </Pressable>
  )
}

const styles = createStyle({
  columns: { flex: 1, flexDirection: 'row' },
  left: { width: 96, flexGrow: 0, flexShrink: 0, backgroundColor: '$lightGrayBackground' },
  first: { height: 44, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: '$white' },
  mark: { position: 'absolute', top: 8, left: 0, width: 2, height: 28, backgroundColor: '#CC342C' },
  firstName: { fontSize: 14, color: '$colorText' },
  chosenName: { fontWeight: '600', color: '$primaryColor' },
  right: { flex: 1, paddingRight: 12 },
  pictures: { marginTop: 8, overflow: 'hidden', borderRadius: 8, backgroundColor: '$white' },
  second: { marginTop: 8, paddingTop: 12, borderRadius: 8, backgroundColor: '$white' },
  secondName: { marginHorizontal: 12, fontSize: 14, fontWeight: '700', color: '$colorText' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 12, paddingHorizontal: 6 },
  third: { flexBasis: '33%', alignItems: 'center', marginBottom: 12 },
  thirdName: { marginTop: 4, fontSize: 12, color: '$colorText' },
})
