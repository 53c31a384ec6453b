import { use } from 'react'
import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth, scaleSize } from '@/kit/screen'
import { allSides } from '@/kit/touchArea'
import { contentWidth } from '../designStyle'
import type { WidgetProps } from '../designTypes'
import { LinkedPicture } from '../LinkedPicture'

/** In units of a picture with a width of 375. */
type Area = { left: number; top: number; width: number; height: number; link?: string }
type Config = { image?: { src?: string; _rate?: number }; areas?: Area[] }

/** An image map: a picture with several links. */
export default function DesignMap({ designContext, gotoPage }: WidgetProps<Config>) {
  const { image, areas = [], __styles } = designContext
  const screen = use(ScreenWidth)
  const width = contentWidth(screen, __styles)
  const unit = width / 375
  return (
    <View>
      <LinkedPicture
        picture={{ src: image?.src }}
        width={width}
        height={image?._rate ? width / image._rate : scaleSize(200, screen)}
        gotoPage={gotoPage}
      />
      {areas.map(
        ({ link, ...area }, index) =>
          link && (
            <Pressable
              key={index}
              accessibilityRole="link"
              label={`查看活动 ${index + 1}`}
              neighbours={allSides}
              style={{
                position: 'absolute',
                left: area.left * unit,
                top: area.top * unit,
                width: area.width * unit,
                height: area.height * unit,
              }}
              onPress={() => gotoPage(link)}
            />
          ),
      )}
    </View>
  )
}
