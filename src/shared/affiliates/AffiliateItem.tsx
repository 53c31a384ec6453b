import { useState } from 'react'
import { View } from 'react-native'
import { useEnv } from '@/core/environment'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { flow } from '@/core/operations'
import type { Id } from '@/core/pages'
import { useUser } from '@/core/session'
import { createStyle } from '@/kit/style'
import type { Action } from '@/shared/cards/ActionRow'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { FormatFee } from '@/shared/prices/FormatFee'
import { useShare } from '@/shared/sharing/useShare'
import type { Money } from '@/vocabulary/formatPrice'
import { affiliateItemLink } from '@/vocabulary/shareLinks'
import { formatTemplateMessage } from '@/vocabulary/templateMessage'
import { useDistributor } from './distributor'

/** An item that an affiliate may promote. */
export type AffiliateOffer = {
  item: { id?: number; itemId?: number; itemName?: string; mainImage?: string; lowPrc?: Money; shopId?: number }
  shop?: { id?: number }
  /** What a sale brings. */
  distributionReward?: number
  distributionRewardType?: string
  /** In the shop of who looks at it. */
  inDistributionVirtualShop?: boolean
}

type Deed = 'remove' | 'add' | 'share'
type Props = {
  offer: AffiliateOffer
  /** Whose the sale is; the user's own unless said. */
  distributorId?: Id
  actions?: readonly Deed[]
}

const message = messagesUnder('distribution.common')

/** An item as affiliates see it: what it earns, and the way into their own shops and to others. */
export function AffiliateItem({ offer, actions = ['remove', 'add', 'share'], ...props }: Props) {
  const { formatMessage } = useIntl()
  const env = useEnv()
  const user = useUser()
  const own = useDistributor()
  const share = useShare()
  const { item, shop, inDistributionVirtualShop = false, distributionReward, distributionRewardType = '' } = offer
  /** What the user has done since the item was read. */
  const [moved, setMoved] = useState<{ item: AffiliateOffer['item']; isInShop: boolean }>()
  const isInShop = moved?.item === item ? moved.isInShop : inDistributionVirtualShop
  const itemId = item.itemId ?? item.id
  const shopId = shop?.id ?? item.shopId
  const distributorId = props.distributorId ?? own.distributorId
  const goods = { item: { id: itemId }, shop: { id: shopId } }

  const rewards: Record<string, string> = {
    CASH: formatMessage(message('money', '{distributionReward}元'), { distributionReward }),
    COUPON: formatMessage(message('coupon', '优惠券')),
    INTEGRAL: formatMessage(message('integral', '{distributionReward}积分'), { distributionReward }),
  }
  const reward = rewards[distributionRewardType]

  const put = async (virtualShopItemStatus: 'ADD' | 'REMOVE') => {
    await flow('bbc_item_UpdateItemVirtualShopByUserIdFlow', { ...goods, isDistributionItem: true, virtualShopItemStatus })
    setMoved({ item, isInShop: virtualShopItemStatus === 'ADD' })
  }
  const pass = async () => {
    const answer = await flow<{ spreadText?: string }>('bbc_item_RenderDistributionItemFlow', goods)
    const words = { name: user?.nickname, itemName: item.itemName }
    share({
      kind: 'item',
      title: formatTemplateMessage(answer?.spreadText ?? '', words),
      text: '',
      image: item.mainImage,
      price: item.lowPrc?.value,
      url: affiliateItemLink(env.url, { shopId, itemId, distributorId }),
    })
  }
  const deeds: Record<Deed, Action> = {
    remove: { label: message('buttonRemove', '移出我的店铺'), press: () => put('REMOVE'), when: isInShop },
    add: { label: message('buttonAdd', '加入我的店铺'), press: () => put('ADD'), when: !isInShop },
    share: { label: `${formatMessage(message('buttonShare', '预计赚'))}${reward}`, look: 'main', press: pass, when: reward },
  }
  return (
    <View style={styles.card}>
      <GoodsRow
        image={item.mainImage}
        name={item.itemName}
        onPress={() => NavigationService.push('ItemDetail', { shopId, itemId, dId: distributorId })}
        actions={own.virtualShopId ? actions.map(deed => deeds[deed]) : []}
      >
        <FormatFee fee={item.lowPrc?.value} style={styles.price} />
      </GoodsRow>
    </View>
  )
}

const styles = createStyle({
  card: { padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  price: { marginTop: 'auto' },
})
