import { ShopInfoHeader } from '@/shared/goods/ShopInfoHeader'
import type { WidgetProps } from '../designTypes'

/** The shop whose page it stands on. */
export default function DesignShopInfo({ shopInfo }: WidgetProps) {
  return <ShopInfoHeader shopInfo={shopInfo} />
}
