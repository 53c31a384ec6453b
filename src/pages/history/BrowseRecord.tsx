import { useState } from 'react'
import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { Checkbox } from '@/kit/Checkbox'
import { Pressable } from '@/kit/Pressable'
import { SwipeAction } from '@/kit/SwipeAction'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { change } from '@/shared/cards/ActionRow'
import { ProductHorizontal } from '@/shared/goods/ProductHorizontal'
import { CommonFlatList } from '@/shared/lists/CommonFlatList'
import { ListSkeleton } from '@/shared/lists/ListSkeleton'
import { usePagination } from '@/shared/lists/usePagination'
import { Failed, Notice } from '@/shared/page/Notice'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useAction } from '@/shared/reading/useAction'
import { useNow } from '@/shared/reading/useNow'
import { formatDate } from '@/vocabulary/dates'
import { SelectFooter } from './SelectFooter'
import { type BrowseFootprint, deleteHistory, getHistory } from './service'

const text = messagesUnder('member.browserRecord')

/** The buyer's browsing history by day. */
export default function BrowseRecord() {
  const { formatMessage } = useIntl()
  // Skips items that no longer exist.
  const list = usePagination({ getData: getHistory, keep: ({ frontShopItemTO }) => !!frontShopItemTO })
  const { rows, loading, failed, refusal } = list
  const [isEditing, setEditing] = useState(false)
  const [ticked, setTicked] = useState<readonly number[]>([])
  // Ignore selected entries that are no longer in the list.
  const chosen = ticked.filter(id => rows.some(row => row.id === id))

  const remove = useAction(async (ids: readonly number[]) => {
    await change({
      send: () => deleteHistory(ids),
      done: formatMessage(text('deleteOk', '删除成功')),
      reread: list.refresh,
    })
  })
  const toggleRow = (id: number) =>
    setTicked(current => (current.includes(id) ? current.filter(known => known !== id) : [...current, id]))
  const dayName = createDayFormatter(useNow(), {
    today: formatMessage(text('today', '今天')),
    yesterday: formatMessage(text('yesterday', '昨天')),
  })

  return (
    <PageWrapper
      title={formatMessage(text('browserLog', '浏览记录'))}
      rightContent={
        rows.length > 0 && (
          <Pressable
            onPress={() => {
              setTicked([])
              setEditing(!isEditing)
            }}
          >
            <Text style={texts.body}>{formatMessage(isEditing ? text('complete', '完成') : text('edit', '编辑'))}</Text>
          </Pressable>
        )
      }
    >
      <CommonFlatList
        {...list.listProps}
        loading={false}
        style={styles.list}
        contentContainerStyle={styles.content}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item, index }) => {
          const day = dayName(item.updatedAt)
          const before = rows[index - 1]
          return (
            <Footprint
              footprint={item}
              day={before && dayName(before.updatedAt) === day ? undefined : day}
              isTicked={isEditing ? chosen.includes(item.id) : undefined}
              onTick={toggleRow}
              onRemove={remove.run}
            />
          )
        }}
        ListEmptyComponent={
          loading ? (
            <ListSkeleton hasPictures />
          ) : failed ? (
            <Failed text={refusal} onRetry={list.refresh} />
          ) : (
            <Notice text={formatMessage(text('noRecord', '暂无记录'))} />
          )
        }
        ListFooterComponent={rows.length ? list.renderFooter() : null}
      />
      {isEditing && rows.length > 0 && (
        <SelectFooter
          checked={chosen.length === rows.length}
          dataLength={chosen.length}
          handleCheckAll={isAll => setTicked(isAll ? rows.map(({ id }) => id) : [])}
          handleDeleteChecked={() => void remove.run(chosen)}
        />
      )}
      <PageSpinner visible={remove.busy} />
    </PageWrapper>
  )
}

type Props = {
  footprint: BrowseFootprint
  /** Heading above the first row of a day. */
  day?: string
  /** Undefined unless rows can be selected. */
  isTicked?: boolean
  onTick: (id: number) => void
  onRemove: (ids: readonly number[]) => void
}

function Footprint({ footprint: { id, frontShopItemTO: item = {} }, day, isTicked, onTick, onRemove }: Props) {
  const { formatMessage } = useIntl()
  const isEditing = isTicked !== undefined
  const name = item.name ?? item.itemName
  return (
    <View>
      {!!day && <Text style={styles.day}>{day}</Text>}
      <SwipeAction
        autoClose
        style={styles.row}
        right={[
          {
            text: formatMessage({ id: 'member.myCollection.delete', defaultMessage: '删除' }),
            style: styles.remove,
            textStyle: styles.removeText,
            onPress: () => void onRemove([id]),
          },
        ]}
      >
        <View style={styles.goods}>
          {isEditing && <Checkbox label={name} checked={isTicked} style={styles.box} onChange={() => onTick(id)} />}
          <View style={styles.product}>
            <ProductHorizontal
              item={item}
              nameLines={2}
              imageSize={96}
              wrapStyle={styles.card}
              onPress={isEditing ? () => onTick(id) : undefined}
            />
          </View>
        </View>
      </SwipeAction>
    </View>
  )
}

/** Shows today and yesterday as words, and other days as dates. */
function createDayFormatter(now: number, names: { today: string; yesterday: string }) {
  const known: Record<string, string | undefined> = {
    [formatDate(now - 86400000, 'day')]: names.yesterday,
    [formatDate(now, 'day')]: names.today,
  }
  return (time?: number) => {
    const day = formatDate(time, 'day')
    return known[day] ?? day
  }
}

const styles = createStyle({
  list: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: 12 },
  day: { ...texts.note, paddingTop: 12 },
  row: { marginTop: 8, borderRadius: '$radius_common', backgroundColor: '$white' },
  goods: { flexDirection: 'row', alignItems: 'center' },
  box: { paddingLeft: 12, paddingVertical: 12 },
  product: { flex: 1 },
  /** The text may be higher than the picture. */
  card: { padding: 8 },
  remove: { backgroundColor: '$primaryColor' },
  removeText: { fontSize: 14, color: '$white' },
})
