import notFound from '@/../assets/not-found.png'
import { Image } from './Image'
import type { ImageProps } from './imageProps'

/** The everyday picture: until it is there, or when it does not come, a grey stand-in is shown. */
export function CommonImage(props: ImageProps) {
  return <Image defaultSource={notFound} {...props} />
}
