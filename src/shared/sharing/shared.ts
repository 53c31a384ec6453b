import { request } from '@/core/request'
import type { SharedLink } from '@/platform/shareLink'
import { type ChannelInfo, canShare, type ShareChannel, type ShareContent } from '@/platform/socialShare'
import type { IconName } from '@/shared/pictures/Icon'
import type { Amount } from '@/vocabulary/formatPrice'
import { cdnPath, formatImgOssPath } from '@/vocabulary/pictures'

/** Something to share. */
export type Shared = SharedLink & {
  /**
   * origin: an item from its own page. item, shop: an affiliate's item or shop. person: an invitation to become an
   * affiliate. For these the backend creates posters. page: any other page, shared as a link only.
   */
  kind: 'origin' | 'item' | 'shop' | 'person' | 'page'
  image?: string
  price?: Amount
  /** Shown below a shop's name. */
  desc?: string
}

/** A poster with a QR code, or a card with the link. */
export type ShareMode = 'poster' | 'link'

/** The address of the poster, which the backend creates. */
export async function getPoster({ kind, image, title, text, price, url: qrUrl }: Shared) {
  const isItem = kind === 'origin' || kind === 'item'
  const service = isItem ? 'item-share' : kind === 'shop' ? 'dis-shop-share' : 'dis-person-share'
  const imageUrl = cdnPath({ src: formatImgOssPath(image), width: 350, mode: 'pad', color: 'FFFFFF' })
  const words = isItem ? { price, itemName: title } : { shopName: title, shopContent: text }
  const poster = await request<{ url?: string }>(`/api/vantle/${service}/generate`, {
    method: 'POST',
    data: { imageUrl, qrUrl, ...words },
  })
  return poster?.url
}

/** `app`: the app that must be installed. */
export const channels: Record<ShareChannel, { label: string; icon: IconName; app: string }> = {
  wechat: { label: '微信好友', icon: 'wechat', app: '微信' },
  wechat_circle: { label: '朋友圈', icon: 'circle-of-friends', app: '微信' },
  sina: { label: '新浪微博', icon: 'weibo', app: '新浪微博' },
}

/** The supported channels that the phone offers, in its order. */
export const channelsOf = (infos: readonly ChannelInfo[]) =>
  infos.filter(canShare).flatMap(({ channel, subChannel = [] }) => {
    const known = Object.keys(channels) as ShareChannel[]
    return [known.find(code => code === channel), known.find(code => subChannel.includes(code))].filter(
      code => code !== undefined,
    )
  })

/** The payload for a channel. */
export function contentFor(channel: ShareChannel, mode: ShareMode, shared: Shared, poster?: string): ShareContent {
  const { title, text, url } = shared
  const image = formatImgOssPath(shared.image)
  const shrinkImage = cdnPath({ src: image, width: 20, height: 20 })
  const isWeibo = channel === 'sina'
  const content = { channel, title, content: text, url: isWeibo ? '' : url }
  if (mode === 'poster') return { ...content, shareType: 'image', image: poster, shrinkImage }
  // WeChat rejects cards with larger pictures.
  return { ...content, shareType: 'webpage', ...(isWeibo ? { image, shrinkImage } : { image: shrinkImage }) }
}
