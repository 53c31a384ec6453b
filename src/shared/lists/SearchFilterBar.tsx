import { useState } from 'react'
import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Icon } from '@/shared/pictures/Icon'
import { type FilterChoices, FilterDrawer, type FilterField } from './FilterDrawer'
import { SearchBar } from './SearchBar'

type Props = {
  placeholder: string
  /** What the list is searched for now. */
  keyword?: string
  onSearch: (keyword: string) => void
  fields: readonly FilterField[]
  onFilter: (choices: FilterChoices) => void
  onReset: () => void
}

/** Over a list: the way to search it for a number, and its filter. */
export function SearchFilterBar({ placeholder, keyword = '', onSearch, fields, onFilter, onReset }: Props) {
  const [open, setOpen] = useState<'search' | 'filter'>()
  const [isFiltered, setFiltered] = useState(false)
  const close = () => setOpen(undefined)
  const color = isFiltered ? themes.$primaryColor : themes.$lightGray
  return (
    <View style={styles.bar}>
      <Pressable style={styles.field} onPress={() => setOpen('search')}>
        <Icon type="search" size={16} color={themes.$searchBarIconColor} />
        <Text numberOfLines={1} style={[styles.text, !!keyword && styles.keyword]}>
          {keyword || placeholder}
        </Text>
      </Pressable>
      <Pressable style={styles.filter} aria-pressed={isFiltered} onPress={() => setOpen('filter')}>
        <Icon type="filter" size={16} color={color} />
        <Text style={[styles.filterText, { color }]}>筛选</Text>
      </Pressable>

      <CommonModal
        visible={open === 'search'}
        label={placeholder}
        closable={false}
        useScrollView={false}
        needSafeTop
        style={styles.sheet}
        onClose={close}
      >
        <SearchSheet
          {...{ placeholder, keyword, close }}
          onSearch={text => {
            close()
            onSearch(text.trim())
          }}
        />
      </CommonModal>
      <FilterDrawer
        visible={open === 'filter'}
        fields={fields}
        onClose={close}
        onConfirm={choices => {
          close()
          setFiltered([...Object.values(choices.codes), ...Object.values(choices.days)].some(Boolean))
          onFilter(choices)
        }}
        onReset={() => {
          close()
          setFiltered(false)
          onReset()
        }}
      />
    </View>
  )
}

type SheetProps = { placeholder: string; keyword: string; close: () => void; onSearch: (text: string) => void }

function SearchSheet({ placeholder, keyword, close, onSearch }: SheetProps) {
  const [text, setText] = useState(keyword)
  return (
    <View style={styles.search}>
      <Pressable label="关闭" style={styles.close} onPress={close}>
        <Icon type="guanbi-xiao" size={16} />
      </Pressable>
      <SearchBar
        autoFocus
        defaultValue={keyword}
        placeholder={placeholder}
        wrapperStyle={styles.input}
        onChange={setText}
        onClear={() => setText('')}
        onSubmit={onSearch}
      />
      <Pressable style={styles.go} onPress={() => onSearch(text)}>
        <Text style={styles.goText}>搜索</Text>
      </Pressable>
    </View>
  )
}

const styles = createStyle({
  bar: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12, paddingVertical: 4 },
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
