import { useRef, useState } from 'react'
import { ScrollView, useWindowDimensions, View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { createStyle } from '@/kit/style'
import { lazySheet } from '@/shared/dialogs/lazySheet'
import { moneyValue } from '@/vocabulary/itemArithmetic'
import { isBuyer, isDistributor } from '@/vocabulary/roles'
import { ActionBar } from './ActionBar'
import { AuctionCountDown } from './AuctionCountDown'
import { ChoiceRows } from './ChoiceRows'
import type { Choice } from './ChoiceSheets'
import { CouponBar, claimable } from './CouponBar'
import { DetailContent } from './DetailContent'
import { type Anchor, Header, type HeaderActions, TABS_HEIGHT } from './Header'
import { Images } from './Images'
import { ItemBaseInfo } from './ItemBaseInfo'
import { PromotionBar } from './PromotionBar'
import { ShopBar } from './ShopBar'
import type { SheetSource } from './SkuSheet'
import type { ItemDetail } from './useItemDetail'
import { usePurchase } from './usePurchase'

export function ItemDetailLayout({ detail, ...ways }: HeaderActions & { detail: ItemDetail }) {
  const { role } = useCommonData()
  const { width } = useWindowDimensions()
  const { item, offer, price, phase, isCurrent, setQuantity, refresh } = detail

  const scroll = useRef<ScrollView>(null)
  const [detailTop, setDetailTop] = useState(Number.MAX_SAFE_INTEGER)
  const [anchor, setAnchor] = useState<Anchor>()
  const updateAnchor = (offset: number) => setAnchor(offset < width / 2 ? undefined : offset < detailTop ? 'item' : 'detail')

  const [choice, setChoice] = useState<Choice>()
  const chooseAddress = () => setChoice('address')

  /** Each opening starts with the SKU selected on the page. */
  const [sheet, setSheet] = useState({ opening: 0, isOpen: false, source: 'origin' as SheetSource })
  const openSheet = (source: SheetSource) => {
    // At the first opening, a quantity can only be one that was chosen before the session ended.
    if (source !== 'origin' && sheet.opening > 0) setQuantity(undefined)
    setSheet({ opening: sheet.opening + 1, isOpen: true, source })
  }
  // The response to an order may arrive when the buyer has already opened the sheet again.
  const closeSheet = () => setSheet(now => (now.opening === sheet.opening ? { ...now, isOpen: false } : now))
  // Not in the sheet, which forgets a pending request when it is opened again: the goods would be added twice.
  const orders = usePurchase(detail, closeSheet)

  return (
    <>
      <Header
        anchor={anchor}
        onAnchor={key => scroll.current?.scrollTo({ y: key === 'item' ? 0 : detailTop, animated: true })}
        {...ways}
      />
      <ScrollView
        ref={scroll}
        style={styles.scroll}
        overScrollMode="never"
        scrollEventThrottle={16}
        // Rounded up, since scrolling to a tab may end a fraction of a pixel short.
        onScroll={({ nativeEvent }) => updateAnchor(Math.ceil(nativeEvent.contentOffset.y))}
      >
        {/* Browsers report changes of height, not of position, so the content above tells where the description starts. */}
        <View onLayout={({ nativeEvent }) => setDetailTop(Math.floor(nativeEvent.layout.height) - TABS_HEIGHT)}>
          <Images detail={detail} />
          {phase && <AuctionCountDown key={phase.kind} phase={phase} onEnd={refresh} />}
          <ItemBaseInfo
            item={item}
            price={price}
            original={moneyValue(offer.skuPrc?.originalPrc)}
            unit={offer.salePrcUnit?.unitName}
            isStale={!isCurrent}
            onRetry={detail.retry}
          />
          <View style={styles.rows}>
            <CouponBar coupons={offer.coupons} />
            {isDistributor(role) && <PromotionBar detail={detail} hasLine={claimable(offer.coupons).length > 0} />}
          </View>
          {isBuyer(role) && <ChoiceRows {...{ detail, choice, choose: setChoice }} openSheet={() => openSheet('origin')} />}
          <ShopBar shopId={item.shopId} />
        </View>
        <DetailContent itemId={item.id} offer={offer} />
      </ScrollView>
      <ActionBar {...{ detail, openSheet, chooseAddress }} />
      <SkuSheet
        key={sheet.opening}
        visible={sheet.isOpen}
        source={sheet.source}
        detail={detail}
        orders={orders}
        chooseAddress={chooseAddress}
        onClose={closeSheet}
      />
    </>
  )
}

const SkuSheet = lazySheet(() => import('./SkuSheet').then(part => part.SkuSheet))

const styles = createStyle({
  scroll: { flex: 1, backgroundColor: '$colorBackground' },
  rows: { backgroundColor: '$white' },
})
