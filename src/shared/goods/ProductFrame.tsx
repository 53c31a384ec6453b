import { type ReactNode, useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { SessionManage, trackEvent } from '@/core/analytics'
import { type ExposeParams, ExposeView } from '@/core/ExposeView'
import { UnmountWhenFar } from '@/kit/layers/UnmountWhenFar'
import { Pressable } from '@/kit/Pressable'
import { isIOS } from '@/platform/flags'
import type { Money } from '@/vocabulary/formatPrice'
import { openItem } from './openItem'
import { Recommend } from './Recommend'

export type ProductCardItem = {
  id?: number
  /** Set in lists where `id` belongs to the row. */
  itemId?: number
  shopId?: number
  name?: string
  itemName?: string
  mainImage?: string
  advertise?: string
  lowPrc?: Money
  highPrc?: Money
  shopName?: string
  /** The minimum order quantity. */
  initPurchase?: number
  inStock?: number
  availableQuantity?: number
  shopType?: string
  commerceTypeDict?: string
}

/** Tracking options of a list's cards. */
export type CardTracking = {
  /** Tracks presses on cards, and in recommendations also which cards were seen. */
  isExpose?: boolean
  /** A recommendation: a long press asks for feedback. */
  isIntelligent?: boolean
  /** Additional event parameters. */
  exposeProps?: ExposeParams
  /** The list's id, used as a prefix for the ids of its cards. */
  wrapperId?: string
}

type Props = CardTracking & {
  item: ProductCardItem
  /** Replaces opening the product. */
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The behaviour of all product cards: opens the product and tracks presses. */
export function ProductFrame({ item, isExpose = false, isIntelligent = false, exposeProps, wrapperId, ...props }: Props) {
  const [isAsking, setAsking] = useState(false)

  const element = elementOf(exposeProps)
  const goods = goodsFields(item)
  const open = () => {
    const target = { itemId: itemIdOf(item), shopId: item.shopId }
    if (isExpose) {
      if (isIntelligent) SessionManage.updateElement(element)
      const address = { Um_Key_TargetUrl: `/items/${target.shopId}/${target.itemId}`, Um_Key_Url: '' }
      trackEvent({ eventId: 'Um_Event_pageClick', args: { ...address, ...exposeProps, ...goods } })
    }
    openItem(target, { ...item, itemName: item.name ?? item.itemName })
  }

  return (
    <UnmountWhenFar>
      <ExposeView
        nativeID={wrapperId && `${wrapperId}${item.id ?? item.itemId}`}
        isExpose={isExpose && isIntelligent}
        exposeParams={{ ...exposeProps, ...goods }}
        style={props.style}
      >
        <Pressable
          accessibilityRole="link"
          // On iOS an accessible card hides the cart button inside it from VoiceOver.
          accessible={!isIOS}
          style={fill}
          onPress={props.onPress ?? open}
          onLongPress={isIntelligent ? () => setAsking(true) : undefined}
        >
          {props.children}
        </Pressable>
        {isAsking && (
          <Recommend
            event={{ ...noElement, ...element, ...goods, Um_Key_GoodsName: item.itemName ?? '' }}
            onClose={() => setAsking(false)}
          />
        )}
      </ExposeView>
    </UnmountWhenFar>
  )
}

export const itemIdOf = ({ itemId, id }: ProductCardItem) => itemId ?? id

const fill = { flexGrow: 1 }
const noElement = { Um_Key_ComponentType: '', Um_Key_ElementInfo: '' }

/** The tracking parameters that describe where the card is. */
const elementOf = (params: ExposeParams = {}) =>
  Object.fromEntries(Object.keys(noElement).flatMap(key => (params[key] == null ? [] : [[key, String(params[key])]])))

function goodsFields(item: ProductCardItem) {
  const price = String(item.lowPrc?.value || '')
  return {
    Um_Key_GoodsID: String(itemIdOf(item) ?? ''),
    Um_key_ShopID: String(item.shopId ?? ''),
    Um_Key_SalePrice: price,
    Um_Key_ActivityPrice: price,
  }
}
