import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { Image } from '@/kit/Image'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { usePictureViewer } from '@/shared/pictures/usePictureViewer'
import { useAction } from '@/shared/reading/useAction'
import { formatImgOssPath } from '@/vocabulary/pictures'
import { downloadAndOpen } from './downloadAndOpen'
import { fileNameOf } from './fileName'

export type FileProps = {
  name?: string
  /** The file extension or MIME type. */
  type?: string
  url?: string
  /** Sets the size. */
  style?: StyleProp<ViewStyle>
  textAlign?: TextStyle['textAlign']
  /** Shows pictures by name, because a single line has no room for a preview. */
  isLine?: boolean
}

/** An attachment. Pictures open in full screen, other files are downloaded. */
export function File({ name, type = '', url = '', style, textAlign = 'center', isLine }: FileProps) {
  const { open, viewer } = usePictureViewer({ data: [{ url: formatImgOssPath(url) }] })
  const download = useAction(() => downloadAndOpen(url, name?.includes('.') ? name : fileNameOf(url)))
  const isPicture = /^(image\/)?(png|jpe?g|gif|bmp|webp|svg(\+xml)?)$/i.test(type)

  return (
    <Pressable
      label={isPicture ? name || '查看图片' : undefined}
      style={[styles.tile, style]}
      onPress={() => (isPicture ? open(0) : download.run())}
    >
      {isPicture && !isLine ? (
        <Image source={{ uri: url }} resizeMode="cover" style={styles.picture} />
      ) : (
        <Text numberOfLines={3} style={[styles.name, { textAlign }]}>
          {name || '查看文件'}
        </Text>
      )}
      {viewer}
    </Pressable>
  )
}

const styles = createStyle({
  tile: { justifyContent: 'center' },
  picture: { width: '100%', height: '100%', borderRadius: 4 },
  name: { fontSize: 12, lineHeight: 18, color: '$colorLink' },
})
