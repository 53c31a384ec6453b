import notFound from '@/../assets/not-found.png'
import { Image } from './Image'
import type { ImageProps } from './imageProps'

/** An image with a grey placeholder, shown while it loads and when it fails. */
export function CommonImage(props: ImageProps) {
  return <Image defaultSource={notFound} {...props} />
}
