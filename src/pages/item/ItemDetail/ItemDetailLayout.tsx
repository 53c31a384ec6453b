import { useRef, useState } from 'react'
import { ScrollView, useWindowDimensions, View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { createStyle } from '@/kit/style'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { isDistributor } from '@/vocabulary/roles'
import { ActionBar } from './ActionBar'
import { AuctionCountDown } from './AuctionCountDown'
import { auctionPhase } from './auctionPhase'
import { ChoiceRows } from './ChoiceRows'
import { CouponBar } from './CouponBar'
import { DetailContent } from './DetailContent'
import { type Anchor, Header, TABS_HEIGHT } from './Header'
import { Images } from './Images'
import { ItemBaseInfo } from './ItemBaseInfo'
import { PromotionBar } from './PromotionBar'
import { ShopBar } from './ShopBar'
import { type SheetSource, SkuSheet } from './SkuSheet'
import type { ItemDetail } from './useItemDetail'

type Props = {
  detail: ItemDetail
  /** The page's web address. */
  link: string
}

export function ItemDetailLayout({ detail, link }: Props) {
  const { role } = useCommonData()
  const { width } = useWindowDimensions()
  const { item, offer, isCanBuy, setQuantity, refresh } = detail

  const scroll = useRef<ScrollView>(null)
  const [detailTop, setDetailTop] = useState(Number.MAX_SAFE_INTEGER)
  const [anchor, setAnchor] = useState<Anchor>()
  const follow = (offset: number) => setAnchor(offset < width / 2 ? undefined : offset < detailTop ? 'item' : 'detail')

  const [now, setNow] = useState(Date.now)
  useOnFocus(() => setNow(Date.now()))
  const phase = auctionPhase(offer.auctionActivityBO, now)

  /** Every opening begins with the SKU of the page. */
  const [sheet, setSheet] = useState<{ opening: number; isOpen: boolean; source: SheetSource }>()
  const openSheet = (source: SheetSource) => {
    if (source !== 'origin') setQuantity(undefined)
    setSheet({ opening: (sheet?.opening ?? 0) + 1, isOpen: true, source })
  }

  return (
    <>
      <Header
        anchor={anchor}
        onAnchor={key => scroll.current?.scrollTo({ y: key === 'item' ? 0 : detailTop, animated: true })}
        shared={{ title: item.itemName ?? '', text: item.advertise ?? '', url: link }}
      />
      <ScrollView
        ref={scroll}
        style={styles.scroll}
        overScrollMode="never"
        scrollEventThrottle={16}
        // Rounded up: where a press on the tab ends may be a part of a pixel short.
        onScroll={({ nativeEvent }) => follow(Math.ceil(nativeEvent.contentOffset.y))}
      >
        {/* Browsers tell of a new height, not of a new place: what stands above says where the description begins. */}
        <View onLayout={({ nativeEvent }) => setDetailTop(Math.floor(nativeEvent.layout.height) - TABS_HEIGHT)}>
          <Images detail={detail} />
          {phase && (
            <AuctionCountDown
              key={phase.kind}
              phase={phase}
              onEnd={() => {
                setNow(Date.now())
                refresh()
              }}
            />
          )}
          <ItemBaseInfo detail={detail} />
          <View style={styles.rows}>
            <CouponBar coupons={offer.coupons} />
            {isDistributor(role) && <PromotionBar detail={detail} />}
          </View>
          {isCanBuy && <ChoiceRows detail={detail} openSheet={() => openSheet('origin')} />}
          <ShopBar shopId={detail.item.shopId} />
        </View>
        <DetailContent itemId={detail.item.id} offer={offer} />
      </ScrollView>
      <ActionBar detail={detail} phase={phase?.kind} onShow={openSheet} />
      {sheet && (
        <SkuSheet
          key={sheet.opening}
          visible={sheet.isOpen}
          source={sheet.source}
          detail={detail}
          onClose={() => setSheet({ ...sheet, isOpen: false })}
        />
      )}
    </>
  )
}

const styles = createStyle({
  scroll: { flex: 1 },
  rows: { backgroundColor: '$white' },
})
