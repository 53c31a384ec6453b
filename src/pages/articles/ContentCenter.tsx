import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { CommonFlatList } from '@/shared/lists/CommonFlatList'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { ContentRow } from './ContentRow'
import { type ContentColumn, getContentSecondCategory } from './service'

/** A group of the mall's content: its columns, their sections, and the texts and videos in them. */
export default function ContentCenter() {
  const { formatMessage } = useIntl()
  const { id = '', name } = useParams('ContentCenter')
  const columns = useRecord({ getData: getContentSecondCategory, args: id, enabled: !!id })
  const nothing = formatMessage({ id: 'design.rankingList.temporarilyNoData', defaultMessage: '暂无数据' })
  return (
    <PageWrapper title={name || ' '} trackTitle="内容中心">
      <Answer of={columns} emptyLabel={nothing}>
        {all => <Columns columns={all} emptyLabel={nothing} />}
      </Answer>
    </PageWrapper>
  )
}

function Columns({ columns, emptyLabel }: { columns: readonly ContentColumn[]; emptyLabel: string }) {
  const [chosenColumn, setColumn] = useState<string>()
  const [chosenPart, setPart] = useState<string>()
  const openColumn = (id: string) => {
    setColumn(id)
    setPart(undefined)
  }
  const column = chosen(columns, chosenColumn)
  const parts = column?.childList ?? []
  const part = chosen(parts, chosenPart)
  const videos = part?.cmsVideosBOList?.map(video => ({ type: 'video', ...video })) ?? []
  const entries = [...(part?.articleList ?? []), ...videos]
  return (
    <>
      <KeyTabs tabs={tabsOf(columns)} value={String(column?.id)} onChange={openColumn} />
      {parts.length > 0 && <KeyTabs tabs={tabsOf(parts)} value={String(part?.id)} onChange={setPart} />}
      {entries.length > 0 ? (
        <CommonFlatList
          key={part?.id}
          data={entries}
          keyExtractor={({ id, type }) => `${type}/${id}`}
          renderItem={({ item }) => <ContentRow entry={item} />}
        />
      ) : (
        <Notice text={emptyLabel} />
      )}
    </>
  )
}

type Named = { id: number; name: string }

export const tabsOf = (all: readonly Named[]) => all.map(({ id, name }) => ({ key: String(id), title: name }))

/** Returns the selected entry, or the first one if it does not exist. */
export const chosen = <T extends Named>(all: readonly T[], id?: string) => all.find(each => String(each.id) === id) ?? all[0]
