import { type ReactNode, useEffect, useRef } from 'react'
import { type LayoutChangeEvent, type LayoutRectangle, ScrollView, StyleSheet, View } from 'react-native'
import { useMouseScroll } from '@/kit/Carousel/useMouseScroll'
import { Image } from '@/kit/Image'
import { Pressable } from '@/kit/Pressable'
import { Text } from '@/kit/Text'
import type { TabDrawing, TabItem, TabsProps } from './tabsProps'
import type { tabsStyles } from './tabsStyles'

type Props<Tab extends TabItem> = Omit<TabsProps<Tab>, 'styles' | 'onChange' | 'children'> & {
  tabs: Tab[]
  current: number
  isVertical: boolean
  onSelect: (index: number) => void
  styles: typeof tabsStyles
}

/** The tab bar. It scrolls if there are more than five tabs. */
export function TabsBar<Tab extends TabItem>({ tabs, type, current, isVertical, onSelect, styles, ...props }: Props<Tab>) {
  const { isCenter = true, hasAnimated = false, showActiveLine = true } = props
  const family = type === 'segmentation' ? 's' : isVertical ? 'v' : 'h'
  const isImage = type === 'image'
  const scrolls = !isVertical && tabs.length > 5
  const hasMenu = type === 'tabs' && !isVertical && tabs.length > 10

  const bar = useRef<ScrollView>(null)
  const barBox = useRef<LayoutRectangle>(null)
  const tabBoxes = useRef<Record<number, LayoutRectangle>>({})
  useMouseScroll(bar, isVertical)

  const centre = () => {
    const [whole, tab] = [barBox.current, tabBoxes.current[current]]
    if (!isCenter || !whole || !tab) return
    const x = isVertical ? 0 : tab.x - (whole.width - tab.width) / 2
    const y = isVertical ? tab.y - (whole.height - tab.height) / 2 : 0
    bar.current?.scrollTo({ x: Math.max(0, x), y: Math.max(0, y), animated: hasAnimated })
  }
  useEffect(centre, [current])

  const activeColor = StyleSheet.flatten(props.tabActiveTextStyle)?.color
  return (
    <ScrollView
      {...props.tabBarScrollViewProps}
      ref={bar}
      accessibilityRole="tablist"
      horizontal={!isVertical}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      scrollsToTop={false}
      style={[styles[`${family}_tabBarContainer`], isVertical && { height: props.height }, props.tabsBarWrapStyle]}
      contentContainerStyle={[
        styles[`${family}_tabBarContentContainer`],
        scrolls && { justifyContent: 'flex-start' },
        hasMenu && { paddingRight: 44 },
        props.tabsBarStyle,
      ]}
      onLayout={event => {
        barBox.current = event.nativeEvent.layout
        centre()
      }}
    >
      {tabs.map((tab, index) => {
        const isCurrent = index === current
        const onPress = () => {
          if (isCurrent) centre()
          onSelect(index)
        }
        const onLayout = (event: LayoutChangeEvent) => {
          tabBoxes.current[index] = event.nativeEvent.layout
          if (isCurrent) centre()
        }
        if (props.renderTab) {
          return <OwnTab key={index} draw={props.renderTab} {...{ tab, page: index, current, onPress, onLayout }} />
        }
        return (
          <Pressable
            key={index}
            accessibilityRole="tab"
            aria-selected={isCurrent}
            onPress={onPress}
            onLayout={onLayout}
            style={[
              styles[`${family}_tabContainer`],
              family === 's' && index > 0 && styles.s_divider,
              isCurrent && styles[`${family}_activeTabContainer`],
              scrolls ? (isImage ? styles.moreTabImageContainer : styles.moreTabContainer) : !isVertical && share,
              props.tabStyle,
            ]}
          >
            {isImage && (
              <Image
                source={tab.source ?? { uri: tab.uri ?? tab.url }}
                resizeMode="cover"
                style={[
                  styles.tabImage,
                  isCurrent && [styles.activeImage, activeColor !== undefined && { borderColor: activeColor }],
                ]}
              />
            )}
            <Text
              numberOfLines={isVertical ? 2 : 1}
              style={[
                styles.tabText,
                family === 's' && styles.tabSegText,
                isImage && styles.tabImageText,
                props.tabTextStyle,
                isCurrent && [styles[`${family}_activeTabText`], isImage && styles.tabImageActiveText, props.tabActiveTextStyle],
              ]}
            >
              {tab.title}
            </Text>
            {isCurrent && showActiveLine && family !== 's' && (
              <View style={styles[`${family}_lineWrap`]}>
                <View style={[styles[`${family}_tabBarLine`], props.tabLineStyle]} />
              </View>
            )}
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

/** If all tabs fit, they fill the whole bar. */
const share = { flexGrow: 1 }

/** A custom tab, rendered by the caller. */
function OwnTab<Tab>({ draw, ...tab }: TabDrawing<Tab> & { draw: (tab: TabDrawing<Tab>) => ReactNode }) {
  return draw(tab)
}
