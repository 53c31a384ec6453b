import type { ComponentType } from 'react'
import type { ShopInfo } from '@/shared/goods/ShopInfoHeader'

/** A node of a designed page: a container or a widget. */
export type DesignNode = {
  id: string
  type: 'container' | 'component'
  /** The type of widget, such as "design/carousel". */
  path?: string
  config?: DesignConfig
  childIds?: string[]
}

/** The settings of a widget include the style of its box. Lengths are strings such as "12px". */
export type DesignConfig = { __styles?: DesignStyles }
export type DesignStyles = Record<string, string | number | undefined>

/** A named part of a page: its nodes by id, and the root node. */
export type DesignPart = { key: string; map: Record<string, DesignNode>; root?: DesignNode }

/** Data that the backend has added for a widget, or its error. */
export type ServiceData<Data = unknown> = { _DATA_?: Data; __ERROR__?: { message?: string; stack?: string } }

export type DesignPageData = {
  designData: DesignPart[]
  serviceData: Record<string, ServiceData>
  page?: { title?: string; name?: string }
}

/** Information about the page that contains the widget. */
export type DesignPageInfo = {
  /** The path of the design, such as "/index". */
  path: string
  /** The page's name and address for analytics. */
  currentPageName?: string
  currentUrl?: string
  /** Set on the pages of a shop. */
  shopInfo?: ShopInfo
}

/** The page's props for all its nodes. */
export type DesignPageProps = DesignPageInfo & {
  /** Lets a widget embed another designed page. */
  Page: ComponentType<Pick<DesignPageInfo, 'path' | 'currentPageName'>>
}

/** The props of a widget. `Config` is the type of its settings, `Data` that of the data added by the backend. */
export type WidgetProps<Config = object, Data = unknown> = DesignPageProps & {
  id: string
  designContext: Config & DesignConfig
  serviceDatas: ServiceData<Data>
  gotoPage: (path: string, params?: Record<string, unknown>) => void
}

/** A widget with any settings. The backend guarantees that they match its type. */
export type Widget = ComponentType<WidgetProps<never, never>>
