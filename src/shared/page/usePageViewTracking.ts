import { trackEvent } from '@/core/analytics'
import { storage } from '@/platform/storage'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { useCurrentUrl } from './useCurrentUrl'

/** Reports a page view on each focus of the page, and again when its name changes. */
export function usePageViewTracking(pageName = '') {
  const { routeName, url, params } = useCurrentUrl()

  const report = async () => {
    if (!routeName || !pageName) return
    const source = await readSource()
    trackEvent({
      eventId: 'Um_Event_PageView',
      args: {
        Um_Key_PageName: pageName,
        Um_Key_PageCategory: categories[routeName] ?? '其他',
        Um_Key_SourcePage: source.name ?? '',
        Um_Key_ReferUrl: referrer() || source.url || '',
        Um_Key_Url: url,
        UM_Key_ShopID: params.shopId ?? '',
        Um_Key_GoodsID: String(params.itemId ?? ''),
      },
    })
    await storage.set(SOURCE, JSON.stringify({ name: pageName, url }))
  }
  useOnFocus(() => void report().catch(() => {}), `${routeName} ${pageName}`)
}

const SOURCE = 'previousRouteName'

const categories: Record<string, string> = {
  Home: '首页',
  Search: '商品列表页',
  Activity: '活动页',
  ItemDetail: '商品详情页',
  Checkout: '支付结果页',
  PreOrder: '订单确认页',
}

/** The previously viewed page. */
async function readSource(): Promise<{ name?: string; url?: string }> {
  return JSON.parse((await storage.get(SOURCE)) ?? '{}')
}

const referrer = () => (typeof document === 'object' ? document.referrer : '')
