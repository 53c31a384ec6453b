import { useState } from 'react'
import { ScrollView } from 'react-native'
import { useIntl } from '@/core/intl'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { Card, fieldsOf, type Row } from '@/shared/cards/Card'
import { downloadAndOpen } from '@/shared/files/downloadAndOpen'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { formatImgOssPath } from '@/vocabulary/pictures'
import { chosen, tabsOf } from './ContentCenter'
import { ContentRow, TitleRow } from './ContentRow'
import { getContentNews, type ReleaseRecord, type ReleaseSku } from './service'

/** The latest releases with all that belongs to them. */
export default function ContentNews() {
  const { formatMessage } = useIntl()
  const releases = useRecord({ getData: getContentNews })
  return (
    <PageWrapper title="最新发行">
      <Answer
        of={releases}
        emptyLabel={formatMessage({ id: 'design.rankingList.temporarilyNoData', defaultMessage: '暂无数据' })}
      >
        {all => <Releases releases={all} />}
      </Answer>
    </PageWrapper>
  )
}

const sections = [
  { key: 'articleBOList', title: '发行公告' },
  { key: 'publishBOList', title: '相关最新发行' },
  { key: 'skuBOList', title: '相关产品' },
  { key: 'wallpaperBOList', title: '发行壁纸' },
] as const

function Releases({ releases }: { releases: readonly ReleaseRecord[] }) {
  const params = useParams('ContentNews')
  const [active, setActive] = useState(params.id === undefined ? undefined : String(params.id))
  const [section, setSection] = useState<string>('articleBOList')
  const release = chosen(releases, active)
  if (!release) return null
  const open = (id: number) => {
    if (releases.some(each => each.id === id)) setActive(String(id))
    else Toast.fail('未找到相关最新发行。')
  }
  return (
    <>
      <KeyTabs tabs={tabsOf(releases)} value={String(release.id)} onChange={setActive} />
      <ScrollView contentContainerStyle={styles.content}>
        <CommonImage source={{ uri: formatImgOssPath(release.picture) }} resizeMode="cover" style={styles.picture} />
        <KeyTabs tabs={sections} value={section} onChange={setSection} />
        <Section release={release} section={section} open={open} />
      </ScrollView>
    </>
  )
}

type SectionProps = { release: ReleaseRecord; section: string; open: (id: number) => void }

function Section({ release, section, open }: SectionProps) {
  const { formatMessage } = useIntl()
  const { articleBOList = [], publishBOList = [], skuBOList = [], wallpaperBOList = [] } = release
  const contents: Record<string, React.JSX.Element[]> = {
    articleBOList: articleBOList.map(entry => <ContentRow key={entry.id} entry={entry} />),
    publishBOList: publishBOList.map(({ id, name }) => <TitleRow key={id} title={name} onPress={() => open(id)} />),
    skuBOList: skuBOList.map((sku, index) => <Card key={sku.skuCode ?? index} showLine={false} fields={fieldsOf(rows, sku)} />),
    wallpaperBOList: wallpaperBOList.map(({ wallpaper }) => (
      <Pressable key={wallpaper} label="保存壁纸" style={styles.wallpaper} onPress={() => downloadAndOpen(wallpaper)}>
        <CommonImage source={{ uri: formatImgOssPath(wallpaper) }} resizeMode="cover" style={styles.picture} />
      </Pressable>
    )),
  }
  const content = contents[section] ?? []
  if (content.length) return content
  return <Notice text={formatMessage({ id: 'design.rankingList.temporarilyNoData', defaultMessage: '暂无数据' })} />
}

const rows: Row<ReleaseSku>[] = [
  { label: '产品编码', value: sku => sku.skuCode },
  { label: '产品名称', value: sku => sku.name },
  { label: '外部物料编码', value: sku => sku.outerCode },
  { label: '外部物料名称', value: sku => sku.outerId },
  { label: '商品名称', value: sku => sku.item?.itemName },
  { label: '商品编码', value: sku => sku.item?.itemCode },
  { label: '合并编码', value: sku => sku.serialCode },
  { label: '规格型号', value: sku => sku.specification },
  { label: '销售单位', value: sku => sku.saleUnit?.unitName },
  { label: '计价单位', value: sku => sku.salePrcUnit?.unitName },
]

const styles = createStyle({
  content: { flexGrow: 1, paddingBottom: 12 },
  picture: { width: '100%', height: 100 },
  wallpaper: { marginTop: 8 },
})
