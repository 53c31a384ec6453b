import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { askToSignIn, useUser } from '@/core/session'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { toPlace } from '@/shared/addresses/deliveryPlace'
import { lazySheet } from '@/shared/dialogs/lazySheet'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { isCrossProduct } from '@/vocabulary/items'
import { SHOP_TYPE } from '@/vocabulary/shops'
import { createCartLines } from './cartLines'
import type { QuickOrder } from './ItemSkuModal'
import { itemIdOf, type ProductCardItem } from './ProductFrame'

type Props = {
  item: ProductCardItem
  /** The campaign that the product is added under. */
  campaignId: number | string
  /** Called after it was added to the cart. */
  reloadData?: () => void
}

/** A button on a product card that lets the user choose a SKU and adds its minimum quantity to the cart. */
export function SkuCart({ item, campaignId, reloadData }: Props) {
  const { formatMessage } = useIntl()
  const user = useUser()
  const [isOpen, setOpen] = useState(false)
  /** Used as a key, so that each opening reloads the product. */
  const [openings, setOpenings] = useState(0)

  const add = useAction(async (order: QuickOrder) => {
    const lines = await postCampaignLines([toLine(item, order, campaignId)])
    if (!lines?.length) {
      Toast.fail(formatMessage({ id: 'item.actionBar.addCartFailed', defaultMessage: '加入购物车失败，请重试' }))
      return
    }
    Toast.success(formatMessage({ id: 'trade.payResult.addShoppingSuccess', defaultMessage: '加入购物车成功' }), 1)
    reloadData?.()
  })
  const open = () => {
    if (add.busy) return
    if (user === null) return void askToSignIn()
    setOpenings(openings + 1)
    setOpen(true)
  }

  return (
    <>
      <Pressable
        label={formatMessage({ id: 'item.actionBar.addCart', defaultMessage: '加入购物车' })}
        style={[styles.button, add.busy && styles.busy]}
        onPress={event => {
          // Prevents the card from opening the product.
          event.stopPropagation()
          open()
        }}
      >
        <Icon type="shopping-cart" size={18} style={styles.icon} />
      </Pressable>
      <ItemSkuModal key={openings} visible={isOpen} item={item} handleSubmit={add.run} onClose={() => setOpen(false)} />
    </>
  )
}

const ItemSkuModal = lazySheet(() => import('./ItemSkuModal').then(part => part.ItemSkuModal))

type AddCartLine = ReturnType<typeof toLine>

const postCampaignLines = (lines: AddCartLine[]) => createCartLines('b2b_trade_BatchCreateCartLinesFlow', lines)

type Campaign = Props['campaignId']
const toLine = (item: ProductCardItem, { sku, quantity, price, place, way, storeHouseId }: QuickOrder, campaignId: Campaign) => ({
  seller: { id: sku.entity?.id },
  sku: { id: sku.skuId ?? sku.id },
  item: { id: itemIdOf(item) },
  shop: { id: item.shopId },
  skuQty: quantity,
  snapshotPrc: { value: price },
  campaignId,
  // The price is only valid for this delivery type, address and warehouse.
  deliveryTypeDict: way,
  address: toPlace(place),
  storeHouseId,
  cartLineTypeDict: isCrossProduct(item)
    ? 'NORMAL_SALE_CBE'
    : item.shopType === SHOP_TYPE.o2o
      ? 'NORMAL_SALE_O2O'
      : 'NORMAL_SALE_B2B',
})

const styles = createStyle({
  button: {
    width: 32,
    height: 32,
    // Right-aligned even if it wraps to its own line.
    marginLeft: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: '$primaryColor',
  },
  busy: { opacity: 0.5 },
  icon: { color: '$white' },
})
