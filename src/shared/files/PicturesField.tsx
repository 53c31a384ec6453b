import { View } from 'react-native'
import { type Translatable, useIntl, useTranslate } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ImagePicker } from '@/kit/Upload/ImagePicker'
import type { UploadFile } from '@/kit/Upload/uploadFile'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { useAction } from '@/shared/reading/useAction'
import { fileNameOf } from './fileName'
import { type UploadedFile, uploadImages } from './uploadImage'
import { onUploadError, UPLOAD_LIMIT_SIZE } from './uploads'

/** The formats in which records store pictures. */
export type PicturesAs = {
  files: readonly UploadedFile[]
  urls: readonly string[]
  attachment: { files: readonly UploadedFile[] }
}

export type PicturesOptions = {
  /** The maximum number of pictures. */
  most?: number
  /** The maximum size of a picture in megabytes. */
  limit?: number
  /** Replaces the text about number and size. */
  hint?: Translatable
  /** Values below 1 compress the pictures before their size is checked. */
  quality?: number
  /** Called when a picture is rejected. By default shows a dialog. */
  onError?: (error: unknown) => void
}

type Props<As extends keyof PicturesAs> = PicturesOptions & {
  as: As
  value?: PicturesAs[As]
  /** Called with undefined when the last picture is removed. */
  onChange: (value?: PicturesAs[As]) => void
}

/** An input for pictures, which are uploaded as soon as they are selected. */
export function PicturesField<As extends keyof PicturesAs>({
  as,
  value,
  onChange,
  most = 1,
  limit = UPLOAD_LIMIT_SIZE,
  hint,
  quality = 0.7,
  onError = onUploadError,
}: Props<As>) {
  const { formatMessage } = useIntl()
  const translate = useTranslate()
  const { read, write } = forms[as]
  const files = value ? read(value) : []
  const change = (next: readonly UploadedFile[]) => onChange(next.length ? write(next.slice(0, most)) : undefined)
  const upload = useAction(async (picked: UploadFile[]) => {
    const stored = await uploadImages(picked)
    if (stored.length) change([...files, ...stored])
  })
  const count = formatMessage(
    { id: 'common.inputImage.uploadImage', defaultMessage: '请上传图片{length}/{imageLength}' },
    { length: files.length, imageLength: most },
  )
  return (
    <View style={styles.field}>
      <Text style={styles.note}>{hint ? translate(hint) : `${count}（单张最大${limit}M）`}</Text>
      <ImagePicker
        files={files}
        maxLength={most}
        multiple={most > 1}
        rowNum={3}
        limit={limit}
        quality={quality}
        style={styles.pictures}
        imageWrapStyle={styles.tile}
        imageStyle={styles.picture}
        onChange={picked => void upload.run(picked)}
        onRemove={change}
        onError={onError}
      />
      <PageSpinner visible={upload.busy} text="上传中" />
    </View>
  )
}

type Form<Held> = { read: (held: Held) => readonly UploadedFile[]; write: (files: readonly UploadedFile[]) => Held }

const forms: { [As in keyof PicturesAs]: Form<PicturesAs[As]> } = {
  files: { read: files => files, write: files => files },
  urls: {
    read: urls => urls.map(url => ({ url, name: fileNameOf(url), type: '' })),
    write: files => files.map(({ url }) => url),
  },
  attachment: { read: ({ files }) => files, write: files => ({ files }) },
}

const styles = createStyle({
  field: { gap: 8 },
  note: texts.note,
  pictures: { padding: 0 },
  tile: { width: 'auto', padding: 0, marginRight: 12, marginBottom: 4 },
  picture: { width: 88, height: 88 },
})
