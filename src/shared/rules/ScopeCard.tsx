import { useState } from 'react'
import { FlatList, View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Card } from '@/shared/cards/Card'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { SearchBar } from '@/shared/lists/SearchBar'
import type { GoodsKind } from '@/vocabulary/promotionRules'
import { type Fact, Facts } from './Facts'

/** A product, or a category or tag that represents several. */
export type ScopeEntry = {
  name?: string
  skuCode?: string
  outerCode?: string
  outerName?: string
  category?: { categoryCode?: string; categoryDscp?: string }
  categoryCode?: string
  categoryDscp?: string
  scopeCode?: string
  scopeName?: string
}

type Props = {
  title: string
  kind?: GoodsKind
  entries: readonly ScopeEntry[]
}

/** The products that a rule covers: the first three, and a link to all. */
export function ScopeCard({ title, kind, entries }: Props) {
  const [showsAll, showAll] = useState(false)
  const facts = (kind && factsOf[kind]) ?? goods
  return (
    <>
      <Card
        title={title}
        showLine={entries.length > 0}
        fields={[
          ...entries.slice(0, 3).map((entry, index) => ({ render: <Entry facts={facts} entry={entry} isFirst={!index} /> })),
          ...(entries.length > 3
            ? [
                {
                  render: (
                    <Pressable label={`查看全部${title}`} style={styles.more} onPress={() => showAll(true)}>
                      <Text style={styles.link}>查看全部</Text>
                    </Pressable>
                  ),
                },
              ]
            : []),
        ]}
      />
      <CommonModal title="查看全部" visible={showsAll} useScrollView={false} style={styles.sheet} onClose={() => showAll(false)}>
        <AllEntries facts={facts} entries={entries} />
      </CommonModal>
    </>
  )
}

type EntriesProps = { facts: readonly Fact<ScopeEntry>[]; entries: readonly ScopeEntry[] }

function AllEntries({ facts, entries }: EntriesProps) {
  const [text, setText] = useState('')
  // The first two facts are code and name.
  const found = entries.filter(entry => facts.slice(0, 2).some(({ value }) => String(value(entry) || '-').includes(text)))
  return (
    <>
      <SearchBar placeholder="请输入名称或编码" wrapperStyle={styles.search} onChange={setText} onClear={() => setText('')} />
      <FlatList
        data={found}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item, index }) => <Entry facts={facts} entry={item} isFirst={!index} />}
        ListEmptyComponent={<Text style={styles.empty}>没有符合条件的记录</Text>}
      />
    </>
  )
}

const Entry = ({ facts, entry, isFirst }: { facts: EntriesProps['facts']; entry: ScopeEntry; isFirst: boolean }) => (
  <View style={[styles.entry, !isFirst && styles.next]}>
    <Facts of={facts} record={entry} />
  </View>
)

const goods: Fact<ScopeEntry>[] = [
  { label: '商品编码', value: ({ skuCode }) => skuCode },
  { label: '商品名称', value: ({ name }) => name },
  { label: '物料编码', value: ({ outerCode }) => outerCode },
  { label: '物料名称', value: ({ outerName }) => outerName },
  { label: '类目编码', value: ({ category }) => category?.categoryCode },
  { label: '类目名称', value: ({ category }) => category?.categoryDscp },
]
const factsOf: { [Kind in GoodsKind]?: Fact<ScopeEntry>[] } = {
  ON_CATEGORY: [
    { label: '类目编码', value: ({ categoryCode }) => categoryCode },
    { label: '类目名称', value: ({ categoryDscp }) => categoryDscp },
  ],
  ON_TAG: [
    { label: '标签编码', value: ({ scopeCode }) => scopeCode },
    { label: '标签名称', value: ({ scopeName }) => scopeName },
  ],
}

const styles = createStyle({
  entry: { gap: 2, paddingVertical: 8 },
  next: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  more: { height: 44, alignItems: 'center', justifyContent: 'center' },
  link: { ...texts.body, color: '$primaryColor' },
  // A fixed height, because searching changes the number of entries.
  sheet: { height: '75%' },
  search: { paddingHorizontal: 0 },
  empty: { ...texts.note, paddingVertical: 24, textAlign: 'center' },
})
