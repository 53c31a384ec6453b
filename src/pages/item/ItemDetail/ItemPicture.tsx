import { useCardPicture } from '@/shared/goods/ProductCard'
import { ProductImage } from '@/shared/pictures/ProductImage'

/** The item as large as the page. Until that is there, the list's small picture stands in, which the phone has already. */
export const ItemPicture = ({ src, size }: { src?: string; size: number }) => (
  <ProductImage src={src} size={size} defaultSource={useCardPicture(src)} />
)
