import { PixelRatio } from 'react-native'
import notFound from '@/../assets/not-found.png'

export type PictureOptions = {
  src?: string
  /** In layout units; the pixel ratio is applied here. */
  width?: number
  height?: number
  /** Overrides the screen's pixel ratio. */
  ratio?: number
  /** Which service resizes the picture: the object store ("oss") or the CDN ("cloudflare"). */
  provider?: string
  /** The image format to deliver. */
  type?: string
  mode?: string
  quality?: number
  large?: number
  small?: number
  limit?: number
  color?: string
  p?: number
  dpr?: number
  /** The CDN's origin. */
  cdn?: string
}

/** Returns the address of a picture resized to its display size. */
export function cdnPath({ provider = 'oss', ...options }: PictureOptions): string {
  const { src } = options
  if (!src || src.startsWith('data:image')) return src ?? ''
  if (provider === 'oss') return ossPath(src, options)
  return provider === 'cloudflare' ? networkPath(src, options) : src
}

/** A picture source for a designed page, which may use either name for a size. Falls back to the not-found picture. */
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

/** Adds the scheme to a protocol-relative address ("//cdn…"). */
export const formatImgOssPath = (url?: string) => (!url || /^[a-z]+:/i.test(url) ? (url ?? '') : `https:${url}`)

/** Adds a blur to an address created by `cdnPath`. */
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

/** Formats the options listed in `names`, in their given order. */
function parameters({ ratio, ...options }: PictureOptions, names: Record<string, string>, link: string) {
  return Object.entries(options)
    .filter(([option, value]) => option in names && value != null)
    .map(([option, value]) => {
      const isSize = option === 'width' || option === 'height'
      return names[option] + link + (isSize ? Math.min(Math.round(Number(value) * (ratio || PixelRatio.get())), 4096) : value)
    })
}
