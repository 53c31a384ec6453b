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
import { startWaiting } from '@/shared/reading/startWaiting'
import { useShare } from '@/shared/sharing/useShare'
import type { Money } from '@/vocabulary/formatPrice'
import { affiliateItemLink } from '@/vocabulary/shareLinks'
import { formatTemplateMessage } from '@/vocabulary/templateMessage'
import { useDistributor } from './distributor'

/** An item that affiliates can promote. */
export type AffiliateOffer = {
  item: { id?: number; itemId?: number; itemName?: string; mainImage?: string; lowPrc?: Money; shopId?: number }
  shop?: { id?: number }
  /** The reward for a sale. */
  distributionReward?: number
  distributionRewardType?: string
  /** It is already in the user's affiliate shop. */
  inDistributionVirtualShop?: boolean
}

type ActionName = 'remove' | 'add' | 'share'
type Props = {
  offer: AffiliateOffer
  /** The affiliate credited for the sale; by default the user. */
  distributorId?: Id
  actions?: readonly ActionName[]
}

const message = messagesUnder('distribution.common')

/** An item with its reward, and actions for adding it to the affiliate's shop and sharing it. */
export function AffiliateItem({ offer, actions = ['remove', 'add', 'share'], ...props }: Props) {
  const { formatMessage } = useIntl()
  const env = useEnv()
  const user = useUser()
  const own = useDistributor()
  const share = useShare()
  const { item, shop, inDistributionVirtualShop = false, distributionReward, distributionRewardType = '' } = offer
  /** The change made since the item was loaded. */
  const [changed, setChanged] = useState<{ item: AffiliateOffer['item']; isInShop: boolean }>()
  const isInShop = changed?.item === item ? changed.isInShop : inDistributionVirtualShop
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

  const setInShop = async (virtualShopItemStatus: 'ADD' | 'REMOVE') => {
    await flow('bbc_item_UpdateItemVirtualShopByUserIdFlow', { ...goods, isDistributionItem: true, virtualShopItemStatus })
    setChanged({ item, isInShop: virtualShopItemStatus === 'ADD' })
  }
  const shareItem = async () => {
    const isWaiting = startWaiting()
    const answer = await flow<{ spreadText?: string }>('bbc_item_RenderDistributionItemFlow', goods)
    const words = { name: user?.nickname, itemName: item.itemName }
    if (!isWaiting()) return
    share({
      kind: 'item',
      title: formatTemplateMessage(answer?.spreadText ?? '', words),
      text: '',
      image: item.mainImage,
      price: item.lowPrc?.value,
      url: affiliateItemLink(env.url, { shopId, itemId, distributorId }),
    })
  }
  const actionsByName: Record<ActionName, Action> = {
    remove: { label: message('buttonRemove', '移出我的店铺'), press: () => setInShop('REMOVE'), when: isInShop },
    add: { label: message('buttonAdd', '加入我的店铺'), press: () => setInShop('ADD'), when: !isInShop },
    share: { label: `${formatMessage(message('buttonShare', '预计赚'))}${reward}`, look: 'main', press: shareItem, when: reward },
  }
  return (
    <View style={styles.card}>
      <GoodsRow
        image={item.mainImage}
        name={item.itemName}
        onPress={() => NavigationService.push('ItemDetail', { shopId, itemId, dId: distributorId })}
        actions={own.virtualShopId ? actions.map(name => actionsByName[name]) : []}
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
