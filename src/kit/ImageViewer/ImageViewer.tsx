import { isValidElement, type ReactNode, useState } from 'react'
import { type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { SnapStrip } from '@/kit/Carousel/SnapStrip'
import { Icon } from '@/kit/Icon'
import { Image } from '@/kit/Image'
import { LightStatusBar } from '@/kit/LightStatusBar'
import { type Entrance, Overlay } from '@/kit/layers/Overlay'
import { Pressable } from '@/kit/Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { isNative } from '@/platform/flags'
import { ZoomView } from './ZoomView'

export type ImageViewerItem = {
  url?: string
  /** The caption: a string or an element. */
  description?: ReactNode
}

type Props = {
  data: readonly ImageViewerItem[]
  /** Index of the image shown first. */
  index?: number
  onChange?: (index: number) => void
  onClose?: () => void
  /** An additional button at the top right. */
  operation?: { icon: ReactNode; label: string; onPress: () => void; style?: StyleProp<ViewStyle> }
  animation?: Entrance
  styles?: StyleOverrides<typeof sheet>
}

/** A full-screen image viewer with swiping and zooming. It is open as long as it is mounted. */
export function ImageViewer({ data, index = 0, onChange, onClose, operation, animation, ...props }: Props) {
  const [first] = useState(index)
  const [current, setCurrent] = useState(index)
  const [isZoomed, setZoomed] = useState(false)
  const { width, height } = useWindowDimensions()
  const styles = overrideStyles(sheet, props.styles)
  const description = data[current]?.description

  const settle = (next: number) => {
    if (next === current) return
    setCurrent(next)
    onChange?.(next)
  }

  return (
    <Overlay visible label="查看图片" opacity={1} animation={animation} duration={250} onDismiss={onClose}>
      <LightStatusBar />
      <SnapStrip
        autoFocus
        label="图片"
        locked={isZoomed}
        stops={data.map((_, page) => page * width)}
        first={first}
        onSettle={settle}
      >
        {data.map((item, page) => {
          // Phones decode an image at the size of its view, so a zoomed one needs a larger view. Android can draw up to 100 MB,
          // which is enough for twice the window.
          const detail = isNative && isZoomed && page === current ? 2 : 1
          return (
            <View collapsable={false} key={page} style={{ width, height, flexShrink: 0 }} aria-hidden={page !== current}>
              {Math.abs(page - current) < 2 && (
                <ZoomView onZoom={setZoomed}>
                  {/* A transform on the image itself would change the size that iOS decodes. */}
                  <View collapsable={false} style={{ transformOrigin: 'top left', transform: [{ scale: 1 / detail }] }}>
                    <Image
                      source={{ uri: item.url }}
                      style={{ width: width * detail, height: height * detail }}
                      label={typeof item.description === 'string' ? item.description : `图片${page + 1}`}
                    />
                  </View>
                </ZoomView>
              )}
            </View>
          )
        })}
      </SnapStrip>
      <Pressable label="关闭" style={styles.closeWrap} onPress={onClose}>
        <Icon type="error" size={30} color={['#222222', '#FFFFFF']} />
      </Pressable>
      {data.length > 1 && (
        <Text style={styles.pageNum} accessibilityLiveRegion="polite">
          {current + 1} / {data.length}
        </Text>
      )}
      {operation && (
        <Pressable label={operation.label} style={[styles.operationWrap, operation.style]} onPress={operation.onPress}>
          {operation.icon}
        </Pressable>
      )}
      {isValidElement(description) || (typeof description === 'string' && description) ? (
        <View style={[styles.descWrap, { maxHeight: height / 3 }]}>
          {isValidElement(description) ? description : <Text style={styles.desc}>{description}</Text>}
        </View>
      ) : null}
    </Overlay>
  )
}

const sheet = createStyle({
  closeWrap: {
    position: 'absolute',
    left: '$image_viewer_close_wrap_left',
    top: '$image_viewer_close_wrap_top',
    width: '$image_viewer_close_wrap_size',
    height: '$image_viewer_close_wrap_size',
    alignItems: 'center',
    justifyContent: 'center',
  },
  operationWrap: {
    position: 'absolute',
    right: '$image_viewer_operation_wrap_right',
    top: '$image_viewer_operation_wrap_top',
    width: '$image_viewer_operation_wrap_size',
    height: '$image_viewer_operation_wrap_size',
    alignItems: 'center',
    justifyContent: 'center',
  },
  pageNum: {
    position: 'absolute',
    alignSelf: 'center',
    top: '$image_viewer_close_wrap_top + 5',
    paddingHorizontal: 10,
    borderRadius: 13,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
    lineHeight: 26,
    fontSize: '$image_viewer_page_num_font_size',
    color: '$image_viewer_page_num_color',
  },
  descWrap: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    padding: '$image_view_desc_wrap_padding',
    paddingBottom: '$image_view_desc_wrap_padding_bottom',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  desc: {
    fontSize: '$image_viewer_desc_font_size',
    lineHeight: '$image_viewer_desc_line_height',
    color: '$image_viewer_desc_text_color',
  },
})
