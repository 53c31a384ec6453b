import { useDeferredValue } from 'react'
import { ExposeView } from '@/core/ExposeView'
import { useRecord } from '@/shared/reading/useRecord'
import type { WidgetProps } from '../designTypes'
import type { Mark } from './CornerMark'
import { ItemList } from './ItemList'
import { getPickedProducts } from './service'

type Config = {
  /** Ids of the selected products: "12,34". */
  idsStr?: string
  /** INTELLIGENT: a recommendation. PLAN: a placement plan. Otherwise just products. */
  type?: 'INTELLIGENT' | 'PLAN' | ''
  itemListType?: string
  /** "1" enables the masonry layout for two columns. */
  showItemStyle?: string
  /** "1" enables rounded corners. */
  borderType?: string
  cornerMark?: Mark['kind'] | ''
  markImage?: { src?: string }
  /** The maximum number of products. */
  number?: number
  /** The elements shown on a card besides its picture. */
  contentShow?: string[]
  launchScheduleId?: number | string
}

/** Products selected by the page designer. */
export default function Goods({ id, designContext, currentUrl, currentPageName }: WidgetProps<Config>) {
  const { idsStr = '', type = '', itemListType = 'twoInLine', number, cornerMark, contentShow = [] } = designContext
  const ids = [...new Set(idsStr.split(',').map(Number))].filter(Boolean)
  const products = useRecord({ getData: getPickedProducts, args: ids, enabled: ids.length > 0 })

  const isIntelligent = type === 'INTELLIGENT'
  const isExpose = isIntelligent || type === 'PLAN'
  const shown = new Set(isIntelligent ? ['showName', 'showLowPrice', ...contentShow] : contentShow)
  // Rendering many cards at once would block scrolling.
  const rows = useDeferredValue(products.data)
    ?.slice(0, number || undefined)
    .filter(row => !shown.has('hideSoldOut') || Number(row.item?.inventory ?? row.inventory) > 0)
  if (!ids.length || rows?.length === 0 || (!rows && products.failed)) return null

  const page = {
    ...blocks[type],
    Um_Key_Url: currentUrl,
    Um_Key_launchPlanID: String(designContext.launchScheduleId ?? ''),
    Um_Key_PageName: currentPageName,
  }
  return (
    <ExposeView nativeID={id} isExpose={isExpose} exposeParams={{ Um_Event_Id: 'Um_Event_PageExposure', ...page }}>
      <ItemList
        rows={rows}
        expected={Math.min(ids.length, number || ids.length)}
        itemListType={itemListType}
        isWaterfall={designContext.showItemStyle === '1'}
        shown={shown}
        mark={cornerMark ? { kind: cornerMark, src: designContext.markImage?.src } : undefined}
        radius={designContext.borderType === '1' ? 8 : 0}
        isExpose={isExpose}
        isIntelligent={isIntelligent}
        exposeProps={{ Um_Event_Id: 'Um_Event_ItemView', ...page }}
        wrapperId={id}
      />
    </ExposeView>
  )
}

/** Names of the block types in analytics. */
const blocks: Record<string, object> = {
  PLAN: { Um_Key_ComponentType: '投放模块', Um_Key_ElementInfo: '' },
  INTELLIGENT: { Um_Key_ComponentType: '推荐板块', Um_Key_ElementInfo: '猜你喜欢' },
}
