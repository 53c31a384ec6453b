import { ScrollView, useWindowDimensions } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { copyText } from '@/platform/copyText'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { AutoHeightImage } from '@/shared/pictures/AutoHeightImage'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { saveToAlbum } from '@/shared/sharing/saveToAlbum'
import { getPoster, type PosterDetail as PosterRecord } from './service'

const t = messagesUnder('common.postersDetail')

/** A poster with a text to share. */
export default function PosterDetail() {
  const { formatMessage } = useIntl()
  const { width } = useWindowDimensions()
  const { id = '' } = useParams('PostersDetail')
  const poster = useRecord({ getData: getPoster, args: id, enabled: !!id })
  const { posterUrl = '', shareContent = '' }: PosterRecord = poster.data ?? {}

  const copy = useAction(async () => {
    if (await copyText(shareContent)) Toast.success('内容已复制', 1)
    else Toast.fail('复制失败', 1)
  })
  const save = useAction(() => saveToAlbum(posterUrl))
  return (
    <PageWrapper
      title={formatMessage(t('title', '海报详情'))}
      foot={
        poster.data && [
          { label: t('copy', '复制文案'), press: () => copy.run() },
          { label: t('save', '保存图片'), press: () => save.run(), busy: save.busy },
        ]
      }
    >
      <Answer of={poster}>
        {() => (
          <ScrollView tabIndex={0} contentContainerStyle={styles.content}>
            {!!posterUrl && <AutoHeightImage width={width - 24} uri={posterUrl} />}
            <Text accessibilityRole="header" style={texts.title}>
              {formatMessage(t('shareTitle', '分享文案'))}
            </Text>
            <Text style={texts.body}>{shareContent}</Text>
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

const styles = createStyle({ content: { gap: 12, padding: 12, backgroundColor: '$white' } })
