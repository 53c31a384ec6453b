import { type ReactNode, useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { SessionManage, trackEvent } from '@/core/analytics'
import { type ExposeParams, ExposeView } from '@/core/ExposeView'
import { WhileNear } from '@/kit/layers/WhileNear'
import { Pressable } from '@/kit/Pressable'
import { isIOS } from '@/platform/flags'
import type { Money } from '@/vocabulary/formatPrice'
import { openItem } from './openItem'
import { Recommend } from './Recommend'

/** A product as lists show it. */
export type ProductCardItem = {
  id?: number
  /** Where lists tell it apart from the row's own id. */
  itemId?: number
  shopId?: number
  name?: string
  itemName?: string
  mainImage?: string
  advertise?: string
  lowPrc?: Money
  highPrc?: Money
  shopName?: string
  /** The smallest number that can be ordered. */
  initPurchase?: number
  inStock?: number
  availableQuantity?: number
  shopType?: string
  commerceTypeDict?: string
}

/** What a list wants to know of its cards. */
export type CardTracking = {
  /** Presses are counted; in a recommendation also which cards were seen. */
  isExpose?: boolean
  /** A recommendation: a long press asks whether one likes it. */
  isIntelligent?: boolean
  /** The list's own part of the events. */
  exposeProps?: ExposeParams
  /** The list's id, which makes the ids of its cards. */
  wrapperId?: string
}

type Props = CardTracking & {
  item: ProductCardItem
  /** In place of opening the product. */
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** What all product cards do, whatever they look like: a press opens the product, and the list hears of it. */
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
    <WhileNear>
      <ExposeView
        nativeID={wrapperId && `${wrapperId}${item.id ?? item.itemId}`}
        isExpose={isExpose && isIntelligent}
        exposeParams={{ ...exposeProps, ...goods }}
        style={props.style}
      >
        <Pressable
          accessibilityRole="link"
          // An iPhone reads the card as one piece otherwise, and nobody could reach the cart in it.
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
    </WhileNear>
  )
}

export const itemIdOf = ({ itemId, id }: ProductCardItem) => itemId ?? id

const fill = { flexGrow: 1 }
const noElement = { Um_Key_ComponentType: '', Um_Key_ElementInfo: '' }

/** Where a press came from, as far as the list says so. */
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
