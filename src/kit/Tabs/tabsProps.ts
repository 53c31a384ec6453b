import type { ReactNode } from 'react'
import type { LayoutChangeEvent, ScrollViewProps, StyleProp, TextStyle, ViewStyle } from 'react-native'
import type { ImageSource } from '@/kit/imageProps'
import type { StyleOverrides } from '@/kit/style'
import type { tabsStyles } from './tabsStyles'

export type TabItem = {
  title?: ReactNode
  /** The image of an image tab, or its URL. */
  source?: ImageSource
  uri?: string
  url?: string
}

export type TabsProps<Tab extends TabItem> = {
  /** Additional fields are passed back to `onChange`. */
  tabs?: Tab[]
  /** Other types look like "tabs", for use with `renderTab`. */
  type?: 'tabs' | 'segmentation' | 'image' | (string & {})
  direction?: 'horizontal' | 'vertical'
  /** The initial tab. Changing it selects another tab. */
  initialPage?: number
  /** Controls the selected tab. */
  page?: number
  onChange?: (index: number, tab: Tab) => void
  /** One page per tab. Without pages, only the tab bar is rendered. */
  children?: ReactNode
  swipeable?: boolean
  /** Keeps the selected tab in the middle of a tab bar that scrolls. */
  isCenter?: boolean
  hasAnimated?: boolean
  showActiveLine?: boolean
  underline?: boolean
  /** Height of vertical tabs and their pages. */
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

/** Arguments of `renderTab`. Its element must call `onPress` and pass `onLayout` to its outer view. */
export type TabDrawing<Tab> = {
  tab: Tab
  page: number
  current: number
  onPress: () => void
  onLayout: (event: LayoutChangeEvent) => void
}
