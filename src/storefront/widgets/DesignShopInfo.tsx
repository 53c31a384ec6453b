import { ShopInfoHeader } from '@/shared/goods/ShopInfoHeader'
import type { WidgetProps } from '../designTypes'

/** The header of the shop that the page belongs to. */
export default function DesignShopInfo({ shopInfo }: WidgetProps) {
  return <ShopInfoHeader shopInfo={shopInfo} />
}
