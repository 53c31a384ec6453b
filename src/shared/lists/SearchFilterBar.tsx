import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { FilterDrawer } from './FilterDrawer'
import type { Conditions, FilterField } from './filterFields'
import { RecentWords } from './RecentWords'
import { loadRecentWords, storeRecentWord } from './recentWords'
import { SearchBar } from './SearchBar'

type Props<Query extends object> = {
  /** A field that opens the search sheet. */
  search?: {
    hint: string
    /** The current keyword. */
    keyword?: string
    run: (keyword: string) => void
    /** The storage key of recent searches. Without it none are stored. */
    history?: string
  }
  filter?: {
    fields: readonly FilterField<Query>[]
    /** The active conditions, as last passed to `change`. */
    by: Partial<Query>
    change: (conditions: Partial<Query>) => void
    /** Called by 重置, which then closes the filter. Without it, 重置 only clears the fields until the user confirms. */
    reset?: () => void
  }
}

/**
 * A bar above a list with a search field, a filter button, or both.
 *
 *     const [filter, setFilter] = useState<Conditions>({})
 *     <SearchFilterBar filter={{ fields, by: filter, change: setFilter }} />
 *     <PagedList query={{}} filter={filter} … />
 */
export function SearchFilterBar<Query extends object = Conditions>(props: Props<Query>): ReactNode
export function SearchFilterBar({ search, filter }: Props<Conditions>) {
  const [open, setOpen] = useState<'search' | 'filter'>()
  const close = () => setOpen(undefined)
  // Keeps typed text when the sheet is closed without searching.
  const [typed, setTyped] = useState<string>()
  const isFiltered = Object.values(filter?.by ?? {}).some(condition => condition !== undefined)
  const color = isFiltered ? themes.$primaryColor : themes.$lightGray
  return (
    <View style={[styles.bar, !filter && styles.alone]}>
      {search && (
        <Pressable style={styles.field} onPress={() => setOpen('search')}>
          <Icon type="search" size={16} color={themes.$searchBarIconColor} />
          <Text numberOfLines={1} style={[styles.text, !!search.keyword && styles.keyword]}>
            {search.keyword || search.hint}
          </Text>
        </Pressable>
      )}
      {filter && (
        <Pressable style={styles.filter} aria-pressed={isFiltered} onPress={() => setOpen('filter')}>
          <Icon type="filter" size={16} color={color} />
          <Text style={[styles.filterText, { color }]}>筛选</Text>
        </Pressable>
      )}

      {search && (
        <CommonModal
          visible={open === 'search'}
          label={search.hint}
          closable={false}
          useScrollView={false}
          needSafeTop
          style={styles.sheet}
          onClose={close}
        >
          <SearchSheet
            hint={search.hint}
            text={typed ?? search.keyword ?? ''}
            onType={setTyped}
            history={search.history}
            close={close}
            onSearch={text => {
              const word = text.trim()
              close()
              setTyped(undefined)
              if (search.history && word) void storeRecentWord(search.history, word)
              search.run(word)
            }}
          />
        </CommonModal>
      )}
      {filter && (
        <FilterDrawer
          visible={open === 'filter'}
          fields={filter.fields}
          onClose={close}
          onConfirm={conditions => {
            close()
            filter.change(conditions)
          }}
          onReset={
            filter.reset &&
            (() => {
              close()
              setTyped(undefined)
              filter.reset?.()
            })
          }
        />
      )}
    </View>
  )
}

type SheetProps = {
  hint: string
  text: string
  onType: (text: string) => void
  history?: string
  close: () => void
  onSearch: (text: string) => void
}

function SearchSheet({ hint, text, onType, history, close, onSearch }: SheetProps) {
  const words = useRecord({ getData: (key = '') => loadRecentWords(key), args: history, enabled: !!history })
  return (
    <>
      <View style={styles.search}>
        <Pressable label="关闭" style={styles.close} onPress={close}>
          <Icon type="guanbi-xiao" size={16} />
        </Pressable>
        <SearchBar
          autoFocus
          value={text}
          placeholder={hint}
          wrapperStyle={styles.input}
          onChange={onType}
          onClear={() => onType('')}
          onSubmit={onSearch}
        />
        <Pressable style={styles.go} onPress={() => onSearch(text)}>
          <Text style={styles.goText}>搜索</Text>
        </Pressable>
      </View>
      <RecentWords words={words.data ?? []} onChoose={onSearch} />
    </>
  )
}

const styles = createStyle({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', paddingLeft: 12, paddingVertical: 4 },
  alone: { paddingRight: 12, paddingVertical: 8 },
  field: {
    flex: 1,
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 18,
    backgroundColor: '$white',
  },
  text: { flex: 1, fontSize: 13, color: '$colorTextPlaceholder' },
  keyword: { color: '$colorText' },
  filter: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 12 },
  filterText: { fontSize: 13 },
  sheet: { height: '100%', maxHeight: '100%', borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  search: { flexDirection: 'row', alignItems: 'center', marginHorizontal: -12 },
  close: { width: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
  input: { flex: 1, paddingHorizontal: 0 },
  go: { height: 48, justifyContent: 'center', paddingHorizontal: 12 },
  goText: { fontSize: 14, color: '$primaryColor' },
})
