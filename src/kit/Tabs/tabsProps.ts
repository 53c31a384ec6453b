import type { ReactNode } from 'react'
import type { LayoutChangeEvent, ScrollViewProps, StyleProp, TextStyle, ViewStyle } from 'react-native'
import type { ImageSource } from '@/kit/imageProps'
import type { StyleOverrides } from '@/kit/style'
import type { tabsStyles } from './tabsStyles'

export type TabItem = {
  title?: ReactNode
  /** The picture of an image tab, or its address. */
  source?: ImageSource
  uri?: string
  url?: string
}

export type TabsProps<Tab extends TabItem> = {
  /** The caller's own fields come back in `onChange`. */
  tabs?: Tab[]
  /** Any other type is drawn like "tabs": for tabs of the caller's own drawing. */
  type?: 'tabs' | 'segmentation' | 'image' | (string & {})
  direction?: 'horizontal' | 'vertical'
  /** The tab shown first; the Tabs also go to it whenever it changes. */
  initialPage?: number
  /** While set, the tab that is shown, whatever is pressed. */
  page?: number
  /** The user has picked another tab. */
  onChange?: (index: number, tab: Tab) => void
  /** One page for each tab. Without pages there is only the strip. */
  children?: ReactNode
  /** Lets the user swipe from page to page. */
  swipeable?: boolean
  /** Keeps the current tab in the middle of a strip that scrolls. */
  isCenter?: boolean
  hasAnimated?: boolean
  showActiveLine?: boolean
  underline?: boolean
  /** Of vertical tabs and their pages. */
  height?: number
  renderTab?: (tab: TabDrawing<Tab>) => ReactNode
  tabBarScrollViewProps?: ScrollViewProps
  style?: StyleProp<ViewStyle>
  tabsBarWrapStyle?: StyleProp<ViewStyle>
  tabsBarStyle?: StyleProp<ViewStyle>
  tabStyle?: StyleProp<ViewStyle>
  tabTextStyle?: StyleProp<TextStyle>
  tabActiveTextStyle?: StyleProp<TextStyle>
  tabLineStyle?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof tabsStyles>
}

/** What `renderTab` draws a tab from. Its element must call `onPress` and pass `onLayout` to its outer view. */
export type TabDrawing<Tab> = {
  tab: Tab
  page: number
  current: number
  onPress: () => void
  onLayout: (event: LayoutChangeEvent) => void
}
