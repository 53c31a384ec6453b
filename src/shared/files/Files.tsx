import { type StyleProp, View, type ViewStyle } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { File, type FileProps } from './File'

type Props = {
  title?: string
  files?: readonly Pick<FileProps, 'name' | 'type' | 'url'>[] | null
  showName?: boolean
  style?: StyleProp<ViewStyle>
}

export function Files({ title, files, showName = false, style }: Props) {
  return (
    <View style={[styles.block, style]}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.grid}>
        {files?.map(({ name, type, url }, index) => (
          <File key={url ?? index} type={type} url={url} name={showName ? name : undefined} style={styles.tile} />
        ))}
      </View>
    </View>
  )
}

const styles = createStyle({
  block: { marginTop: 6, marginBottom: 12 },
  title: { fontSize: 14, lineHeight: 20, color: '$colorTextAssist' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 8 },
  tile: { width: 72, height: 72, marginRight: 8, marginBottom: 8, borderRadius: 4, overflow: 'hidden' },
})
