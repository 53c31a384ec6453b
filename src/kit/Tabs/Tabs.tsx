import { Children, type ReactNode, useEffect, useRef, useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { SnapStrip, type SnapStripHandle } from '@/kit/Carousel/SnapStrip'
import { overrideStyles } from '@/kit/style'
import { useWidth } from '@/kit/useWidth'
import { TabsBar } from './TabsBar'
import { TabsMenu } from './TabsMenu'
import type { TabItem, TabsProps } from './tabsProps'
import { tabsStyles } from './tabsStyles'

/** Tabs, with or without the pages that they open. */
export function Tabs<Tab extends TabItem>({
  tabs: given = [],
  children,
  initialPage = 0,
  page,
  onChange,
  ...props
}: TabsProps<Tab>) {
  const { type = 'tabs', height = 200 } = props
  const isVertical = type === 'tabs' && props.direction === 'vertical'
  const tabs = type === 'segmentation' ? given.slice(0, 5) : given
  const pages = Children.toArray(children).slice(0, tabs.length)
  const styles = overrideStyles(tabsStyles, props.styles)

  const [current, setCurrent] = useState(0)
  const [handledPage, setHandledPage] = useState<number>()
  // Queues the requested page until its tab exists.
  const requestedPage = page ?? initialPage
  if (requestedPage !== handledPage && tabs[requestedPage]) {
    setHandledPage(requestedPage)
    setCurrent(requestedPage)
  }
  const select = (index: number) => {
    const tab = tabs[index]
    // A parent that controls `page` is also notified of a press on the selected tab, which may stand in for a page without a tab.
    if (!tab || (index === current && page === undefined)) return
    if (page === undefined) setCurrent(index)
    onChange?.(index, tab)
  }

  return (
    <View style={[isVertical ? styles.rowLayout : styles.columnLayout, props.style]}>
      <View style={props.underline && styles.underline}>
        <TabsBar
          {...props}
          type={type}
          isVertical={isVertical}
          height={height}
          tabs={tabs}
          current={current}
          onSelect={select}
          styles={styles}
        />
        {type === 'tabs' && !isVertical && tabs.length > 10 && (
          <TabsMenu tabs={tabs} current={current} onSelect={select} styles={styles} />
        )}
      </View>
      {pages.length > 0 &&
        (props.swipeable ? (
          <SwipedPages pages={pages} current={current} pageHeight={isVertical ? height : undefined} onSelect={select} />
        ) : (
          <View style={isVertical ? [content, { height }] : content}>
            {pages.map((child, index) => (
              <View key={index} style={[content, index !== current && hidden]}>
                {child}
              </View>
            ))}
          </View>
        ))}
    </View>
  )
}

type SwipedPagesProps = { pages: ReactNode[]; current: number; pageHeight?: number; onSelect: (index: number) => void }

function SwipedPages({ pages, current, pageHeight, onSelect }: SwipedPagesProps) {
  const strip = useRef<SnapStripHandle>(null)
  const [width, measure] = useWidth()
  const [swipes, setSwipes] = useState(0)
  // After a swipe, the strip goes back if the parent controls the page and has not changed it.
  useEffect(() => strip.current?.goTo(current, false), [current, swipes])
  return (
    <View style={[content, { height: pageHeight }]} onLayout={measure}>
      <SnapStrip
        ref={strip}
        label="标签内容"
        vertical={pageHeight !== undefined}
        stops={pages.map((_, index) => index * (pageHeight ?? width))}
        first={current}
        onSettle={index => {
          if (index === current) return
          setSwipes(swipes + 1)
          onSelect(index)
        }}
      >
        {pages.map((child, index) => (
          <View key={index} style={{ width: width || '100%', height: pageHeight }}>
            {child}
          </View>
        ))}
      </SnapStrip>
    </View>
  )
}

const content: ViewStyle = { flexGrow: 1, flexShrink: 1 }
const hidden: ViewStyle = { display: 'none' }
