import { formatMessage } from '@/core/intl'
import type { SkuAttribute } from '@/vocabulary/skuMatrix'

/** The attribute values of the SKU as one text. */
export const skuLabel = (sku?: { attributes?: SkuAttribute[] }) =>
  sku?.attributes?.map(({ attrVal }) => attrVal).join(' ') ||
  formatMessage({ id: 'trade.itemDetail.default', defaultMessage: '默认' })
