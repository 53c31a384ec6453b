import { NavigationService } from '@/core/navigation'
import type { Pages } from '@/core/pages'
import { handRow, useHandedRow } from '@/shared/reading/handedRow'
import type { Money } from '@/vocabulary/formatPrice'

/** Product data known from a list. */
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

/** Opens a product's page, which shows the known data until the product has loaded. */
export function openItem(target: Pages['ItemDetail'], known: ItemPreview) {
  handRow('ItemDetail', keyOf(target), known)
  NavigationService.push('ItemDetail', target)
}

/** The data known from the list that opened this page. */
export const useItemPreview = (target: Partial<Pages['ItemDetail']>) => useHandedRow('ItemDetail', keyOf(target))

const keyOf = ({ shopId, itemId }: Partial<Pages['ItemDetail']>) => `${shopId}/${itemId}`
