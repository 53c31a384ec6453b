import type { ComponentType } from 'react'
import type { ShopInfo } from '@/shared/goods/ShopInfoHeader'

/** One element of a decorated page as its designer saved it: a container with children, or a widget. */
export type DesignNode = {
  id: string
  type: 'container' | 'component'
  /** Which widget it is, such as "design/carousel". */
  path?: string
  /** The widget's settings. */
  config?: DesignConfig
  childIds?: string[]
}

/** Every widget's settings hold the style of its box beside its own fields. Lengths are texts such as "12px". */
export type DesignConfig = { __styles?: DesignStyles }
export type DesignStyles = Record<string, string | number | undefined>

/** One named part of a page: its nodes by id, and the one that holds the others. */
export type DesignPart = { key: string; map: Record<string, DesignNode>; root?: DesignNode }

/** What the server has worked out for a widget, or why it could not. */
export type ServiceData<Data = unknown> = { _DATA_?: Data; __ERROR__?: { message?: string; stack?: string } }

export type DesignPageData = {
  designData: DesignPart[]
  serviceData: Record<string, ServiceData>
  page?: { title?: string; name?: string }
}

/** What the page around a widget says about itself. */
export type DesignPageInfo = {
  /** The design's own path, such as "/index". */
  path: string
  /** The page's name and address in analytics. */
  currentPageName?: string
  currentUrl?: string
  /** On a shop's page: its shop. */
  shopInfo?: ShopInfo
}

/** What a page hands to all that it holds. */
export type PageAround = DesignPageInfo & {
  /** For widgets that hold another designed page. */
  Page: ComponentType<Pick<DesignPageInfo, 'path' | 'currentPageName'>>
}

/** What every widget is given. `Config` are its settings, `Data` is what the server adds to them. */
export type WidgetProps<Config = object, Data = unknown> = PageAround & {
  id: string
  designContext: Config & DesignConfig
  serviceDatas: ServiceData<Data>
  /** Follows a link of the design. */
  gotoPage: (path: string, params?: Record<string, unknown>) => void
}

/** Whatever its settings are: the backend vouches that they fit. */
export type Widget = ComponentType<WidgetProps<never, never>>
