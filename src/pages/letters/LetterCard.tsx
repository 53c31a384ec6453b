import { useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { useEnv } from '@/core/environment'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { jumpTo } from '@/shared/page/jumpTo'
import { AutoHeightImage } from '@/shared/pictures/AutoHeightImage'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { useAction } from '@/shared/reading/useAction'
import { FORMAT, formatDate } from '@/vocabulary/dates'
import type { Letter } from './service'

type Props = {
  letter: Letter
  /** Called when the message has been opened and closed again. */
  onRead?: () => Promise<unknown>
}

/** A message opens its link, or its text in a sheet. */
export function LetterCard({ letter, onRead }: Props) {
  const { title, isRead, createdAt, relatedUrl, text } = letter
  const { host } = useEnv()
  const [isOpen, setOpen] = useState(false)
  const read = useAction(async () => onRead?.())
  const close = () => {
    setOpen(false)
    void read.run()
  }
  return (
    <View role="article" aria-label={title}>
      {!!createdAt && <Text style={styles.day}>{formatDate(createdAt, '', FORMAT.cnDate)}</Text>}
      <Pressable
        accessibilityRole={relatedUrl ? 'link' : 'button'}
        style={styles.card}
        onPress={() => (relatedUrl ? jumpTo({ path: relatedUrl, host }) : setOpen(true))}
      >
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {!isRead && <View role="img" aria-label="未读" style={styles.dot} />}
        </View>
        <Content {...letter} />
      </Pressable>
      <CommonModal visible={isOpen} title="消息详情" style={styles.sheet} onClose={close}>
        <Text style={styles.text}>{text}</Text>
      </CommonModal>
    </View>
  )
}

function Content({ content, cover, imageSize, relatedUrl }: Letter) {
  const { width } = useWindowDimensions()
  // Messages with a link are not truncated, since no sheet shows the rest.
  if (imageSize || (relatedUrl && !cover)) {
    return (
      <>
        {!!cover && <AutoHeightImage width={width - 48} uri={cover} />}
        <Text numberOfLines={relatedUrl ? undefined : 2} style={styles.content}>
          {content}
        </Text>
      </>
    )
  }
  return (
    <View style={[styles.strip, !!cover && styles.withCover]}>
      {!!cover && <ProductImage src={cover} size={60} />}
      <Text numberOfLines={2} style={styles.beside}>
        {content}
      </Text>
    </View>
  )
}

const styles = createStyle({
  day: { ...texts.note, paddingTop: 16, paddingBottom: 8, textAlign: 'center' },
  card: { gap: 8, padding: 12, borderRadius: 8, backgroundColor: '$white' },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 4 },
  title: { ...texts.strong, flexShrink: 1 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: '$badge_background_color' },
  content: { ...texts.body, color: '$colorBtnText' },
  strip: { flexDirection: 'row', alignItems: 'center', minHeight: 60, backgroundColor: '$lightGrayBackground' },
  withCover: { height: 60 },
  beside: { ...texts.detail, flex: 1, paddingHorizontal: 8 },
  sheet: { height: '50%' },
  text: { ...texts.body, lineHeight: 22 },
})
