import { PixelRatio } from 'react-native'
import notFound from '@/../assets/not-found.png'

export type PictureOptions = {
  src?: string
  /** In the units of the layout: the screen's pixel ratio is applied here. */
  width?: number
  height?: number
  /** In place of the screen's pixel ratio. */
  ratio?: number
  /** Whose parameters the address gets: the object store's, or the delivery network's. */
  provider?: string
  /** The format to deliver the picture in. */
  type?: string
  mode?: string
  quality?: number
  large?: number
  small?: number
  limit?: number
  color?: string
  p?: number
  dpr?: number
  /** The delivery network's address in front of its path. */
  cdn?: string
}

/** The address to load a picture from so that it comes in the size in which it is shown. */
export function cdnPath({ provider = 'oss', ...options }: PictureOptions): string {
  const { src } = options
  if (!src || src.startsWith('data:image')) return src ?? ''
  if (provider === 'oss') return ossPath(src, options)
  return provider === 'cloudflare' ? networkPath(src, options) : src
}

/** A picture for a decorated page, whose design names sizes either way; the not-found picture where there is none. */
export function cdnPathForDesign({
  src,
  width,
  height,
  w = width,
  h = height,
  ...options
}: PictureOptions & { w?: number; h?: number }) {
  const uri = cdnPath({ src, width: w, height: h, ...options })
  return uri ? { uri } : notFound
}

/** Completes an address that has no scheme ("//cdn…"). */
export const formatImgOssPath = (url?: string) => (!url || /^[a-z]+:/i.test(url) ? (url ?? '') : `https:${url}`)

/** Blurs a picture whose address `cdnPath` has made. */
export function blurImage(url?: string) {
  if (!url) return url
  const link = url.includes('?x-oss-process') ? ',' : '?x-oss-process='
  return `${url}${link}image/blur,r_24,s_18&x-image-process=image/blur,r_48,s_18`
}

/** The mall's logo on invitations to a group purchase. */
export const B2CLOGO = process.env.EXPO_PUBLIC_LOGO_URL ?? ''

const OSS_PREFIX = 'x-oss-process=image/'
const OSS_RESIZE = { mode: 'm', width: 'w', height: 'h', large: 'l', small: 's', limit: 'limit', color: 'color', p: 'p' }
const OSS_FORMAT = { type: 'format' }
const NETWORK_PREFIX = '/cdn-cgi/image/'
const NETWORK = { width: 'w', height: 'h', dpr: 'dpr', mode: 'fit', quality: 'q', type: 'format' }

function ossPath(src: string, options: PictureOptions) {
  const resize = parameters(options, OSS_RESIZE, '_')
  const steps = [...(resize.length ? [`resize,${resize.join(',')}`] : []), ...parameters(options, OSS_FORMAT, ',')]
  if (!steps.length || src.includes(OSS_PREFIX)) return src
  const link = src.endsWith('?') ? '' : src.includes('?') ? '&' : '?'
  return src + link + OSS_PREFIX + steps.join('/')
}

function networkPath(src: string, { cdn = '', ...options }: PictureOptions) {
  if (src.includes(NETWORK_PREFIX)) return src
  return `${cdn}${NETWORK_PREFIX}${parameters({ dpr: 1, ...options }, NETWORK, '=').join(',')}/${formatImgOssPath(src)}`
}

/** The options that have a name here, in the order in which they were given. */
function parameters({ ratio, ...options }: PictureOptions, names: Record<string, string>, link: string) {
  return Object.entries(options)
    .filter(([option, value]) => option in names && value != null)
    .map(([option, value]) => {
      const isSize = option === 'width' || option === 'height'
      return names[option] + link + (isSize ? Math.min(Math.round(Number(value) * (ratio || PixelRatio.get())), 4096) : value)
    })
}
