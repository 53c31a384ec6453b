import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl, useTranslate } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { obstacleTexts } from '@/shared/goods/purchase'
import { isDistributor } from '@/vocabulary/roles'
import { AuctionButtons } from './AuctionButtons'
import { BarButton } from './BarButton'
import { BarNotice } from './BarNotice'
import { Favourite } from './Favourite'
import type { SheetSource } from './SkuSheet'
import type { ItemDetail } from './useItemDetail'

type Props = {
  detail: ItemDetail
  openSheet: (source: SheetSource) => void
  /** Called when the order has no delivery address yet. */
  chooseAddress: () => void
}

/** Buttons to order the item, or to take part in its auction. */
export function ActionBar({ detail, openSheet, chooseAddress }: Props) {
  const translate = useTranslate()
  const { sku, phase, purchase } = detail
  if (!sku?.id) return <View style={styles.bar} />
  if (purchase.obstacle === 'gift') {
    return (
      <View style={styles.bar}>
        <Favourite shopSkuId={sku.shopSkuId} />
        <BarButton disabled>{translate(obstacleTexts.gift)}</BarButton>
      </View>
    )
  }
  if (phase) {
    return (
      <View style={styles.bar}>
        <AuctionButtons detail={detail} phase={phase.kind} />
      </View>
    )
  }
  return <PurchaseButtons {...{ detail, openSheet, chooseAddress }} />
}

function PurchaseButtons({ detail, openSheet, chooseAddress }: Props) {
  const { formatMessage } = useIntl()
  const translate = useTranslate()
  const { role } = useCommonData()
  const { item, sku, offer, address, method } = detail
  const { obstacle } = detail.purchase
  // The sheet shows the loading state and offers a retry.
  const canOpenSheet = !obstacle || ['loading', 'failed', 'address'].includes(obstacle)
  const startOrder = (source: SheetSource) => (obstacle === 'address' ? chooseAddress() : openSheet(source))
  const requestCustom = () =>
    NavigationService.navigate('CustomApplyCreate', {
      shopId: item.shopId,
      shopItemId: item.id,
      itemName: item.itemName,
      salePrcUnitJson: JSON.stringify({ id: offer.salePrcUnit?.id, unitName: offer.salePrcUnit?.unitName }),
      deliveryType: method?.value,
      addressId: address.id || '',
    })

  return (
    <View>
      {!canOpenSheet && <BarNotice>{translate(obstacleTexts[obstacle])}</BarNotice>}
      <View style={styles.bar}>
        <Favourite shopSkuId={sku?.shopSkuId} />
        <BarButton outlined disabled={!canOpenSheet} onPress={() => startOrder('add-cart')}>
          {formatMessage({ id: 'item.actionBar.addCart', defaultMessage: '加入购物车' })}
        </BarButton>
        <BarButton disabled={!canOpenSheet} onPress={() => startOrder('buy-now')}>
          {formatMessage({ id: 'item.actionBar.buyNow', defaultMessage: '立即购买' })}
        </BarButton>
        {isDistributor(role) && (
          <BarButton outlined onPress={requestCustom}>
            {formatMessage({ id: 'item.actionBar.customApply', defaultMessage: '发起定制' })}
          </BarButton>
        )}
      </View>
    </View>
  )
}

const styles = createStyle({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 50,
    paddingHorizontal: 12,
    backgroundColor: '$white',
    boxShadow: '0 -2px 8px rgba(0, 0, 0, .05)',
  },
})
