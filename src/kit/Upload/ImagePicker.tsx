import { isValidElement, type ReactElement, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Icon } from '@/kit/Icon'
import { Image } from '@/kit/Image'
import type { ImageViewer } from '@/kit/ImageViewer/ImageViewer'
import type { ImageProps } from '@/kit/imageProps'
import type { Entrance } from '@/kit/layers/Overlay'
import { notify } from '@/kit/notify'
import { Pressable } from '@/kit/Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { importChunk } from '@/platform/importChunk'
import { Upload, type UploadOptions, type UploadResult } from './Upload'
import type { UploadFile } from './uploadFile'

type Props<File, Answer> = Omit<UploadOptions, 'ref' | 'children' | 'fileTypes' | 'most' | 'style'> & {
  /** The images to show. The parent controls the list. */
  files?: readonly File[]
  maxLength?: number
  /** Number of images per row. */
  rowNum?: number
  /** Whether images can be added. */
  uploadable?: boolean
  disableRemove?: boolean
  /** Whether pressing an image opens the image viewer. */
  preview?: boolean
  /** Accepted file extensions, instead of the default ones. */
  accept?: readonly string[]
  closeIcon?: ReactElement
  /** Called with the remaining files and the index of the removed one. */
  onRemove?: (files: File[], index: number) => void
  imageProps?: Partial<ImageProps>
  imageStyle?: ImageProps['style']
  imageWrapStyle?: StyleProp<ViewStyle>
  animation?: Entrance
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
} & Change<Answer>

/** `onChange` receives the selected files or, if `upload` is given, a function that uploads them. */
type Change<Answer> =
  | { upload?: undefined; onChange?: (files: UploadFile[]) => void }
  | { upload: (files: UploadFile[]) => Answer; onChange?: (run: () => Answer) => void }

/** A grid of images that can be added, viewed and removed. */
export function ImagePicker<File extends { url?: string }, Answer = never>({
  files,
  maxLength = 9,
  ...props
}: Props<File, Answer>) {
  const { rowNum = 4, uploadable = true, disableRemove, preview = true, accept, closeIcon, onRemove, ...rest } = props
  const {
    imageProps,
    imageStyle,
    imageWrapStyle,
    animation,
    style,
    styles: overrides,
    upload: _upload,
    onChange: _onChange,
    ...options
  } = rest
  const [opened, setOpened] = useState<number>()
  const [Viewer, setViewer] = useState<typeof ImageViewer>()
  const styles = overrideStyles(sheet, overrides)
  const result: UploadResult<Answer> = props.upload
    ? { upload: props.upload, onUpload: props.onChange }
    : { onUpload: props.onChange }
  if (!files) return null

  const shown = files.slice(0, maxLength)
  const tile = [styles.imageWrap, { width: `${100 / rowNum}%` } as const, imageWrapStyle]
  const iconSize = { 3: 24, 4: 20, 5: 16 }[rowNum]
  const open = async (index: number) => {
    const { ImageViewer } = await importChunk(loadViewer)
    setViewer(() => ImageViewer)
    setOpened(index)
  }
  const remove = (index: number) => {
    setOpened(undefined)
    onRemove?.(
      shown.filter((_, position) => position !== index),
      index,
    )
  }

  return (
    <View style={[styles.container, style]}>
      {shown.map((file, index) => (
        <View key={`${index} ${file.url}`} style={tile}>
          <Pressable
            label={`查看图片${index + 1}`}
            style={styles.frame}
            disabled={!preview}
            onPress={() => open(index).catch(() => notify('加载失败，请重试', 'fail'))}
          >
            <Image resizeMode="cover" {...imageProps} source={{ uri: file.url }} style={[styles.image, imageStyle]} />
          </Pressable>
          {!disableRemove && (
            <Pressable label={`删除图片${index + 1}`} style={styles.closeIconWrap} onPress={() => remove(index)}>
              {isValidElement(closeIcon) ? closeIcon : <Icon type="error" size={iconSize} color={['#222222', '#FFFFFF']} />}
            </Pressable>
          )}
        </View>
      ))}
      {uploadable && files.length < maxLength && (
        <View style={tile}>
          <Upload
            label="添加图片"
            style={styles.frame}
            mediaType="photo"
            quality={1}
            {...options}
            fileTypes={accept}
            most={maxLength - files.length}
            {...result}
          >
            <View style={[styles.image, styles.uploadIconWrap, imageStyle]}>
              <Icon type="add-to" size={iconSize} color="#6E6E6E" />
            </View>
          </Upload>
        </View>
      )}
      {opened !== undefined && Viewer && (
        <Viewer
          data={shown}
          index={opened}
          animation={animation}
          onChange={setOpened}
          onClose={() => setOpened(undefined)}
          operation={{
            icon: <Icon type="ashcan1" size={30} color={['#222222', '#FFFFFF']} />,
            label: '删除',
            onPress: () => remove(opened),
          }}
        />
      )}
    </View>
  )
}

/** Loaded on demand, because few users open a picture. */
const loadViewer = () => import('@/kit/ImageViewer/ImageViewer')

const sheet = createStyle({
  container: { flexDirection: 'row', flexWrap: 'wrap', padding: '$image_picker_container_padding' },
  imageWrap: { padding: '$image_picker_image_wrap_padding', alignItems: 'flex-start' },
  /** On narrow phones, the images shrink with their tiles. */
  frame: { maxWidth: '100%' },
  image: {
    width: '$image_picker_image_size',
    maxWidth: '100%',
    aspectRatio: 1,
    borderRadius: '$image_picker_image_border_radius',
  },
  closeIconWrap: {
    position: 'absolute',
    top: '$image_picker_close_icon_wrap_top',
    right: '$image_picker_close_icon_wrap_right',
  },
  uploadIconWrap: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$image_picker_upload_icon_wrap_bg_color',
    borderRadius: '$image_picker_upload_icon_wrap_border_radius',
  },
})
