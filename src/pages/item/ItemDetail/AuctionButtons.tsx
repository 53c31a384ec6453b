import { useState } from 'react'
import { useIntl, useTranslate } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { acutionPurchaserOffer, findBid } from '@/pages/enquiries/service'
import { confirm } from '@/shared/dialogs/dialogs'
import type { AuctionPhase } from '@/shared/goods/auctionPhase'
import { obstacleTexts } from '@/shared/goods/purchase'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { joinAuction, reservationAuction } from '../service'
import { BarButton } from './BarButton'
import { BarNotice } from './BarNotice'
import type { ItemDetail } from './useItemDetail'

/** Auction actions: subscribe to the start, join, and bid for the selected SKU. */
export function AuctionButtons({ detail, phase }: { detail: ItemDetail; phase: AuctionPhase['kind'] }) {
  const { formatMessage } = useIntl()
  const translate = useTranslate()
  const { item, offer, purchase, retry, refresh } = detail
  const { id, auctionTypeDict: auctionType, depositAmt } = item.auctionActivityBO ?? {}
  const { auctionSkuBO: lot, saleUnit } = offer
  const hasJoined = !!(offer.auctionActivityBO?.isPayDeposit || item.auctionActivityBO?.isPayDeposit)
  /** A bid is binding, so it is only possible once the selected SKU's lot has loaded. */
  const isLotKnown = purchase.obstacle === 'auction'
  const [isReserved, setReserved] = useState(false)

  const reserve = useAction(async () => {
    await reservationAuction(id)
    setReserved(true)
    Toast.info(formatMessage({ id: 'design.itemDetail.appointmentTip', defaultMessage: '预约成功' }))
  })
  const join = useAction(
    async () => {
      // Deposits cannot be paid online: the cashier only accepts orders.
      if (depositAmt !== 0)
        return Toast.info(`参加活动需缴纳保证金${depositAmt ? `¥${depositAmt}` : ''}，暂不支持在线缴纳，请联系商家`)
      await joinAuction(id)
      Toast.info(formatMessage({ id: 'design.itemDetail.activityTip', defaultMessage: '活动报名成功' }))
      await refresh()
    },
    { isCounted: true },
  )
  const price = offer.skuPrc?.salePrc?.value
  const placeBid = useCommit<Parameters<typeof acutionPurchaserOffer>[0], unknown>({
    name: '报价',
    send: acutionPurchaserOffer,
    find: findBid,
    resultPage: '询价竞价',
    isIdempotent: true,
  })
  const deal = useAction(async () => {
    const amount = `${lot?.activityNumber ?? '-'}${saleUnit?.unitName ?? ''}`
    if (!(await confirm('提示', `确认以当前提交时间的价格成交？预估价格：¥${price}，数量：${amount}`))) return
    // Refetch even after a failure: somebody else may have been first.
    await placeBid({
      auctionType,
      activityId: id,
      auctionStatusDict: lot?.activityStatusDict,
      auctionSkuBO: { id: lot?.id, sku: { id: lot?.sku?.id } },
      amt: Number(price),
      qty: lot?.activityNumber,
    }).finally(refresh)
    Toast.info(formatMessage({ id: 'quotation.edit.detail.bidTip', defaultMessage: '报价成功' }))
  })
  const openBidding = () =>
    NavigationService.navigate('QuotationEdit', {
      auctionType,
      activityId: id,
      skuBoId: lot?.id,
      skuBoSkuId: lot?.sku?.id,
      activityStatusDict: lot?.activityStatusDict,
    })

  if (phase === 'preheating') {
    return (
      <BarButton isAlone disabled={isReserved || reserve.busy} onPress={() => reserve.run()}>
        {isReserved
          ? formatMessage({ id: 'design.itemDetail.appointmented', defaultMessage: '预约成功' })
          : formatMessage({ id: 'design.itemDetail.appointment', defaultMessage: '预约通知' })}
      </BarButton>
    )
  }
  const isLoading = purchase.obstacle === 'loading'
  const canOffer = isLotKnown && lot?.activityStatusDict !== 'END'
  return (
    <>
      {retry && <BarNotice onPress={retry}>{translate(obstacleTexts.failed)}</BarNotice>}
      {canOffer && !hasJoined && <BarNotice>{joinFirst}</BarNotice>}
      <BarButton outlined disabled={hasJoined || join.busy} onPress={() => join.run()}>
        {hasJoined
          ? formatMessage({ id: 'item.actionBar.activityed', defaultMessage: '已参加' })
          : formatMessage({ id: 'item.actionBar.activity', defaultMessage: '参加活动' })}
      </BarButton>
      {auctionType === 'DUTCH_BIDDING' ? (
        <BarButton disabled={!hasJoined || !canOffer || !price} loading={isLoading || deal.busy} onPress={() => deal.run()}>
          {formatMessage({ id: 'item.actionBar.deal', defaultMessage: '成交' })}
        </BarButton>
      ) : (
        // Stays pressable when grey: the page also lists earlier bids.
        <Button
          type="primary"
          disabled={!isLotKnown}
          loading={isLoading}
          style={[styles.quote, (!hasJoined || !canOffer) && styles.grey]}
          onPress={openBidding}
        >
          {formatMessage({ id: 'item.actionBar.quotation', defaultMessage: '报价' })}
        </Button>
      )}
    </>
  )
}

const joinFirst = '请先参加活动'

const styles = createStyle({
  quote: { flex: 1, height: 40, borderRadius: 20 },
  grey: { borderColor: '$colorTextPlaceholder', backgroundColor: '$colorTextPlaceholder' },
})
