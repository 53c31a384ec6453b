import { type ReactNode, useEffect, useRef, useState } from 'react'
import { SectionList, type StyleProp, View, type ViewStyle } from 'react-native'
import { ListItem } from '@/kit/List/ListItem'
import { overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { indexListStyles } from './indexListStyles'
import { SiderList } from './SiderList'

export type IndexSection<T> = { title: string; data: T[] }

type Props<T> = {
  sections: IndexSection<T>[]
  /** Shows the column of letters. */
  anchor?: boolean
  /** Highlights the letter of the visible section. */
  highlight?: boolean
  /** Shown above the list. It does not scroll. */
  header?: ReactNode
  /** The initial section: its index or its letter. */
  defaultIndex?: number | string
  renderItem?: (item: T, index: number) => ReactNode
  renderSectionHeader?: (info: { section: IndexSection<T> }) => ReactNode
  stickySectionHeadersEnabled?: boolean
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof indexListStyles>
}

/**
 * A long list with lettered sections. It assumes that all rows are as high as the first one, and all section headers equally
 * high, so that it can jump to any letter without rendering the rows between.
 */
export function IndexList<T>({ sections, anchor, highlight, header, defaultIndex = 0, ...props }: Props<T>) {
  const styles = overrideStyles(indexListStyles, props.styles)
  const start = typeof defaultIndex === 'string' ? positionOf(defaultIndex, sections) : defaultIndex
  const list = useRef<SectionList<T, IndexSection<T>>>(null)
  const [active, setActive] = useState(start)
  const [height, setHeight] = useState(0)
  const [rowHeight, setRowHeight] = useState(0)
  const [headerHeight, setHeaderHeight] = useState(0)

  const ends = sectionEnds(sections, headerHeight, rowHeight)
  const show = (sectionIndex: number) => list.current?.scrollToLocation({ sectionIndex, itemIndex: 0, animated: false })

  useEffect(() => {
    if (!rowHeight || !sections[start]) return
    const timer = setTimeout(() => show(start))
    return () => clearTimeout(timer)
  }, [rowHeight, start])

  // The last sections cannot reach the top of the list, so the highlight stays where it is.
  const follow = (offset: number) => {
    if (offset < (ends.at(-1) ?? 0) - height) setActive(ends.findIndex(end => end > offset))
  }

  return (
    <View style={[styles.wrap, props.style]} onLayout={event => setHeight(event.nativeEvent.layout.height)}>
      {header}
      <SectionList
        ref={list}
        tabIndex={0}
        sections={sections}
        style={styles.list}
        keyExtractor={(item, index) => `${item}${index}`}
        stickySectionHeadersEnabled={props.stickySectionHeadersEnabled}
        getItemLayout={rowHeight ? (_, index) => cellLayout(index, sections, headerHeight, rowHeight) : undefined}
        scrollEventThrottle={100}
        onScroll={highlight ? event => follow(event.nativeEvent.contentOffset.y) : undefined}
        renderItem={({ item, index }) => (
          <View onLayout={index ? undefined : event => setRowHeight(event.nativeEvent.layout.height)}>
            {props.renderItem ? props.renderItem(item, index) : <ListItem>{String(item)}</ListItem>}
          </View>
        )}
        renderSectionHeader={({ section }) => (
          <View onLayout={event => setHeaderHeight(event.nativeEvent.layout.height)}>
            {props.renderSectionHeader ? (
              props.renderSectionHeader({ section })
            ) : (
              <View style={styles.section}>
                <Text style={styles.header}>{section.title}</Text>
              </View>
            )}
          </View>
        )}
      />
      {anchor && (
        <SiderList
          sections={sections}
          active={highlight ? active : -1}
          styles={props.styles}
          onItemPress={index => {
            setActive(index)
            show(index)
          }}
        />
      )}
    </View>
  )
}

type Sections = readonly { title: string; data: readonly unknown[] }[]

const positionOf = (letter: string, sections: Sections) => sections.findLastIndex(({ title }) => title === letter.toUpperCase())

/** The offset at which each section ends. */
export function sectionEnds(sections: Sections, headerHeight: number, rowHeight: number) {
  let end = 0
  return sections.map(({ data }) => {
    end += headerHeight + data.length * rowHeight
    return end
  })
}

/** Layout of the n-th cell of the list. Each section has a header, its rows and an empty footer. */
export function cellLayout(index: number, sections: Sections, headerHeight: number, rowHeight: number) {
  let offset = 0
  let row = index
  for (const { data } of sections) {
    if (row === 0) return { index, offset, length: headerHeight }
    if (row <= data.length) return { index, offset: offset + headerHeight + (row - 1) * rowHeight, length: rowHeight }
    offset += headerHeight + data.length * rowHeight
    if (row === data.length + 1) return { index, offset, length: 0 }
    row -= data.length + 2
  }
  return { index, offset, length: 0 }
}
