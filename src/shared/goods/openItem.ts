import { NavigationService } from '@/core/navigation'
import type { Pages } from '@/core/pages'
import { handRow, useHandedRow } from '@/shared/reading/handedRow'
import type { Money } from '@/vocabulary/formatPrice'

/** What a list shows of a product. */
export type ItemPreview = {
  itemName?: string
  mainImage?: string
  advertise?: string
  lowPrc?: Money
  highPrc?: Money
}

declare module '@/shared/reading/handedRow' {
  interface HandedRows {
    ItemDetail: ItemPreview
  }
}

/** Opens the page of a product, where what is known of it stands at once. */
export function openItem(target: Pages['ItemDetail'], known: ItemPreview) {
  handRow('ItemDetail', keyOf(target), known)
  NavigationService.push('ItemDetail', target)
}

/** What the list said that opened this product's page. */
export const useItemPreview = (target: Partial<Pages['ItemDetail']>) => useHandedRow('ItemDetail', keyOf(target))

const keyOf = ({ shopId, itemId }: Partial<Pages['ItemDetail']>) => `${shopId}/${itemId}`
