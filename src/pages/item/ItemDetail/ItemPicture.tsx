import { useCardPicture } from '@/shared/goods/ProductCard'
import { ProductImage } from '@/shared/pictures/ProductImage'

/** Picture at page width. Shows the list's cached thumbnail until it has loaded. */
export const ItemPicture = ({ src, size }: { src?: string; size: number }) => (
  <ProductImage src={src} size={size} defaultSource={useCardPicture(src)} />
)
