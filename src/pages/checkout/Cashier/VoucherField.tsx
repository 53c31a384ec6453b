import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { ImagePicker } from '@/kit/Upload/ImagePicker'
import type { UploadFile } from '@/kit/Upload/uploadFile'
import { type UploadedFile, uploadImage } from '@/shared/files/uploadImage'
import { onUploadError } from '@/shared/files/uploads'
import { useAction } from '@/shared/reading/useAction'

type Value = { files: UploadedFile[] }
type Props = { value?: Value; onChange: (value?: Value) => void }

/** In megabytes. */
const limit = 10

/** The picture of a receipt; it is stored at the mall as soon as it is picked. */
export function VoucherField({ value, onChange }: Props) {
  const { formatMessage } = useIntl()
  const files = value?.files ?? []
  const upload = useAction(async (picked: UploadFile[]) => onChange({ files: await uploadImage(picked) }))
  return (
    <View style={styles.field}>
      <ImagePicker
        files={files}
        maxLength={1}
        rowNum={1}
        limit={limit}
        style={styles.pictures}
        imageWrapStyle={styles.tile}
        imageStyle={styles.picture}
        onChange={picked => void upload.run(picked)}
        onRemove={() => onChange(undefined)}
        onError={onUploadError}
      />
      <Text style={styles.note}>
        {formatMessage(
          { id: 'common.inputImage.uploadImage', defaultMessage: '请上传图片{length}/{imageLength}' },
          { length: files.length, imageLength: 1 },
        )}
        （单张最大{limit}M）
      </Text>
      <Loading toast visible={upload.busy} text="上传中" />
    </View>
  )
}

const styles = createStyle({
  field: { alignItems: 'flex-end' },
  pictures: { width: 96, padding: 0, marginBottom: 4 },
  tile: { padding: 0 },
  picture: { width: 96, height: 96 },
  note: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
})
