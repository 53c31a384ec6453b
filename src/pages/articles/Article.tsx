import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useEnv } from '@/core/environment'
import { useIntl } from '@/core/intl'
import type { Id } from '@/core/pages'
import { Button } from '@/kit/Button'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { VideoPlayer } from '@/kit/VideoPlayer/VideoPlayer'
import { isNative } from '@/platform/flags'
import { AutoHeightWebView } from '@/shared/files/AutoHeightWebView'
import { File } from '@/shared/files/File'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { ViewMoreModal } from '@/shared/page/ViewMoreModal'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { useShare } from '@/shared/sharing/useShare'
import { formatDate } from '@/vocabulary/dates'
import { formatImgOssPath } from '@/vocabulary/pictures'
import { formatHtmlString } from '@/vocabulary/richText'
import { type ArticleDetail, getArticle, getContent, getVideoContent } from './service'

/** Shows an article, a text with files, or videos. */
export default function Article() {
  const { type, id, articleId, title, buttons } = useParams('Content')
  if (type === 'video') return <Videos id={id} title={title} />
  return (
    <Reader
      key={`${type}/${id}/${articleId}`}
      {...(type === 'text'
        ? { id, load: getContent, path: '/content?type=text&id=' }
        : { id: articleId, load: getArticle, path: '/article/' })}
      title={title}
      buttons={Array.isArray(buttons) ? buttons : []}
    />
  )
}

type ArticleButton = { text: string; onPress: () => void; color?: string; backgroundColor?: string }
type ReaderProps = {
  id?: Id
  load: (id: Id) => Promise<ArticleDetail | undefined>
  /** URL path of this page, for sharing. */
  path: string
  /** Title until the record has loaded. If given, the page only shows the text, e.g. of an agreement. */
  title?: string
  buttons: readonly ArticleButton[]
}

function Reader({ id, load, path, title, buttons }: ReaderProps) {
  const { formatMessage } = useIntl()
  const article = useRecord({ getData: () => load(id ?? ''), args: id, enabled: !!id })
  const heading = article.data?.title || title || formatMessage({ id: 'article.articleDetail.title', defaultMessage: '文章详情' })
  return (
    <PageWrapper
      title={heading}
      trackTitle="文章详情"
      style={styles.page}
      rightContent={!title && <Actions title={heading} url={`${path}${id}`} />}
    >
      <Answer of={article} emptyLabel="暂无内容">
        {({ title: ownTitle, createdAt, content, fileList = [] }) => (
          <ScrollView contentContainerStyle={styles.body}>
            {!title && (
              <View style={styles.head}>
                <Text accessibilityRole="header" style={styles.title}>
                  {ownTitle}
                </Text>
                {!!createdAt && <Text style={texts.note}>{formatDate(createdAt)}</Text>}
              </View>
            )}
            <AutoHeightWebView source={{ html: `<div>${formatHtmlString(content)}</div>` }} />
            {buttons.length > 0 && (
              <View style={styles.buttons}>
                {buttons.map(({ text, onPress, color, backgroundColor }) => (
                  <Button key={text} style={[styles.button, { backgroundColor }]} textStyle={{ color }} onPress={onPress}>
                    {text}
                  </Button>
                ))}
              </View>
            )}
            {fileList.length > 0 && (
              <View style={styles.files}>
                <Text style={texts.detail}>附件:</Text>
                {fileList.map((file, index) => (
                  <File key={file.url ?? index} {...file} isLine textAlign="left" style={styles.file} />
                ))}
              </View>
            )}
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

/** Buttons to share the article, and to open the main pages of the mall. */
function Actions({ title, url }: { title: string; url: string }) {
  const env = useEnv()
  const { formatMessage } = useIntl()
  const share = useShare()
  const [isMoreOpen, setMoreOpen] = useState(false)
  return (
    <View style={styles.actions}>
      {isNative && (
        <Pressable
          label={formatMessage({ id: 'member.articleCenter.share', defaultMessage: '分享至' })}
          onPress={() => share({ kind: 'page', title, text: '', url: env.url + url })}
        >
          <Icon type="share" size="md" color={themes.$colorBtnText} />
        </Pressable>
      )}
      <Pressable label="更多" onPress={() => setMoreOpen(true)}>
        <Icon type="more" size={24} />
      </Pressable>
      <ViewMoreModal visible={isMoreOpen} btns={['message', 'home', 'cart']} onClose={() => setMoreOpen(false)} />
    </View>
  )
}

function Videos({ id, title }: { id?: Id; title?: string }) {
  const { formatMessage } = useIntl()
  const record = useRecord({ getData: (key: Id = '') => getVideoContent(key), args: id, enabled: !!id })
  const heading = record.data ? record.data.title : title
  return (
    <PageWrapper title={heading || formatMessage({ id: 'article.articleDetail.title', defaultMessage: '文章详情' })}>
      <Answer of={record} emptyLabel="暂无视频">
        {({ video }) => (
          <ScrollView>
            {video?.files?.map(({ url }) => (
              <VideoPlayer key={url} src={formatImgOssPath(url)} />
            ))}
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

const styles = createStyle({
  page: { backgroundColor: '$white' },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  body: { padding: 12 },
  head: { gap: 8, marginBottom: 16 },
  title: { fontSize: 20, lineHeight: 28, fontWeight: '600', color: '$colorText' },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 24 },
  button: { flex: 1, height: 42, borderRadius: 21, borderWidth: 0 },
  files: { gap: 8, marginTop: 24 },
  file: { width: '100%', height: 26 },
})
