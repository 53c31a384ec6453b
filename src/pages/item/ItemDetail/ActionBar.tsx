import { useState } from 'react'
import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Modal } from '@/kit/Modal'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { useAction } from '@/shared/reading/useAction'
import { isDistributor } from '@/vocabulary/roles'
import { acutionPurchaserOffer, joinAuction, reservationAuction } from '../service'
import type { AuctionPhase } from './auctionPhase'
import { BarButton } from './BarButton'
import { Favourite } from './Favourite'
import type { SheetSource } from './SkuSheet'
import type { ItemDetail } from './useItemDetail'

type Props = { detail: ItemDetail; phase?: AuctionPhase['kind']; onShow: (source: SheetSource) => void }

/** What this buyer can do with the item: order it, or take part in its auction. */
export function ActionBar({ detail, phase, onShow }: Props) {
  const { formatMessage } = useIntl()
  const { item, sku } = detail
  if (!sku?.id) return <View style={styles.bar} />
  if (item.itemTypeDict === 'GIFT') {
    return (
      <View style={styles.bar}>
        <Favourite shopSkuId={sku.shopSkuId} />
        <BarButton disabled>
          {formatMessage({ id: 'item.actionBar.productIsGiftCantPurchased', defaultMessage: '当前商品为赠品，无法单独购买' })}
        </BarButton>
      </View>
    )
  }
  if (phase) return <AuctionButtons detail={detail} phase={phase} />
  return <PurchaseButtons detail={detail} onShow={onShow} />
}

function PurchaseButtons({ detail, onShow }: Omit<Props, 'phase'>) {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const { item, sku, offer, price, address, store, method, stock, hasStock, limits, isCanBuy } = detail
  const isBlocked = !isCanBuy || !price || !hasStock || !address.id || !store?.storeHouseId || !method
  const tooLittle = formatMessage({
    id: 'item.actionBar.stockOutCantBuy',
    defaultMessage: '当前地区该商品库存不足，请选择其他规格',
  })
  const reason = !isCanBuy
    ? formatMessage({ id: 'item.actionBar.notCantBuy', defaultMessage: '不支持购买操作' })
    : stock <= 0
      ? formatMessage({ id: 'item.actionBar.soldOutCantBuy', defaultMessage: '当前地区该商品已售罄，请选择其他规格' })
      : stock < limits.step || !hasStock
        ? tooLittle
        : undefined

  const open = (source: SheetSource) => (stock < limits.step ? Toast.info(tooLittle) : onShow(source))
  const requestCustom = () =>
    NavigationService.navigate('CustomApplyCreate', {
      shopId: item.shopId,
      shopItemId: item.id,
      itemName: item.itemName,
      salePrcUnitJson: JSON.stringify(offer.salePrcUnit ?? null),
      deliveryType: method?.value,
      addressId: address.id || '',
    })

  return (
    <View>
      {isBlocked && reason && <Text style={styles.reason}>{reason}</Text>}
      <View style={styles.bar}>
        <Favourite shopSkuId={sku?.shopSkuId} />
        <BarButton outlined disabled={isBlocked} onPress={() => open('add-cart')}>
          {formatMessage({ id: 'item.actionBar.addCart', defaultMessage: '加入购物车' })}
        </BarButton>
        <BarButton disabled={isBlocked} onPress={() => open('buy-now')}>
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

function AuctionButtons({ detail, phase }: { detail: ItemDetail; phase: AuctionPhase['kind'] }) {
  const { formatMessage } = useIntl()
  const { item, offer, refresh } = detail
  const { id, auctionTypeDict: auctionType, depositAmt } = item.auctionActivityBO ?? {}
  const { auctionSkuBO: lot } = offer
  const hasJoined = offer.auctionActivityBO?.isPayDeposit ?? item.auctionActivityBO?.isPayDeposit ?? false
  const [isReserved, setReserved] = useState(false)

  const reserve = useAction(async () => {
    await reservationAuction(id)
    setReserved(true)
    Toast.info(formatMessage({ id: 'design.itemDetail.appointmentTip', defaultMessage: '预约成功' }))
  })
  const join = useAction(async () => {
    if (depositAmt !== 0) return NavigationService.replace('Cashier', { activityId: offer.auctionActivityBO?.id })
    await joinAuction(id)
    Toast.info(formatMessage({ id: 'design.itemDetail.activityTip', defaultMessage: '活动报名成功' }))
    await refresh()
  })
  const price = offer.skuPrc?.salePrc?.value
  const deal = useAction(async (close: () => void) => {
    await acutionPurchaserOffer({
      auctionType,
      activityId: id,
      auctionStatusDict: lot?.activityStatusDict,
      auctionSkuBO: { id: lot?.id, sku: { id: lot?.sku?.id } },
      amt: Number(price),
      qty: lot?.activityNumber,
    })
    close()
    Toast.info(formatMessage({ id: 'quotation.edit.detail.bidTip', defaultMessage: '报价成功' }))
    await refresh()
  })
  const confirmDeal = () =>
    Modal.alert({
      title: '提示',
      remark: `确认以当前提交时间的价格成交？预估价格：¥${price}`,
      actions: [
        { text: '取消', cancel: true, onPress: close => close() },
        { text: '确定', confirm: true, onPress: close => void deal.run(close) },
      ],
    })
  const quote = () =>
    NavigationService.navigate('QuotationEdit', {
      auctionType,
      activityId: id,
      skuBoId: lot?.id,
      skuBoSkuId: lot?.sku?.id,
      activityStatusDict: lot?.activityStatusDict,
    })

  if (phase === 'preheating') {
    return (
      <View style={styles.bar}>
        <BarButton disabled={isReserved || reserve.busy} onPress={() => reserve.run()}>
          {isReserved
            ? formatMessage({ id: 'design.itemDetail.appointmented', defaultMessage: '预约成功' })
            : formatMessage({ id: 'design.itemDetail.appointment', defaultMessage: '预约通知' })}
        </BarButton>
      </View>
    )
  }
  return (
    <View style={styles.bar}>
      <BarButton outlined disabled={hasJoined || join.busy} onPress={() => join.run()}>
        {hasJoined
          ? formatMessage({ id: 'item.actionBar.activityed', defaultMessage: '已参加' })
          : formatMessage({ id: 'item.actionBar.activity', defaultMessage: '参加活动' })}
      </BarButton>
      {auctionType === 'DUTCH_BIDDING' ? (
        <BarButton disabled={!hasJoined} onPress={confirmDeal}>
          {formatMessage({ id: 'item.actionBar.deal', defaultMessage: '成交' })}
        </BarButton>
      ) : (
        // Grey, it still leads to the offers made so far.
        <Button
          type="primary"
          style={[styles.quote, (!hasJoined || lot?.activityStatusDict === 'END') && styles.grey]}
          onPress={quote}
        >
          {formatMessage({ id: 'item.actionBar.quotation', defaultMessage: '报价' })}
        </Button>
      )}
    </View>
  )
}

const styles = createStyle({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 54,
    paddingHorizontal: 12,
    backgroundColor: '$white',
    boxShadow: '0 -2px 8px rgba(0, 0, 0, .05)',
  },
  reason: {
    position: 'absolute',
    bottom: '100%',
    left: 0,
    right: 0,
    textAlign: 'center',
    fontSize: 12,
    lineHeight: 28,
    color: '$white',
    backgroundColor: 'rgba(0, 0, 0, .5)',
  },
  quote: { flex: 1, height: 40, borderRadius: 20 },
  grey: { borderColor: '$colorTextPlaceholder', backgroundColor: '$colorTextPlaceholder' },
})
