import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { refresh, useCommonData } from '@/core/commonData'
import { useEnv } from '@/core/environment'
import { useIntl } from '@/core/intl'
import type { Pages } from '@/core/pages'
import { loginIntercept, useUser } from '@/core/session'
import { injectWechatShareWithCustom } from '@/core/wechatShare'
import { createStyle } from '@/kit/style'
import { Header } from '@/shared/page/Header'
import { ItemNotFound } from '@/shared/page/ItemNotFound'
import { MoreSheet } from '@/shared/page/MoreSheet'
import { Failed } from '@/shared/page/Notice'
import { PageFrame } from '@/shared/page/PageFrame'
import { useParams } from '@/shared/page/useParams'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import type { Shared } from '@/shared/sharing/shared'
import { moneyValue } from '@/vocabulary/itemArithmetic'
import { ItemDetailLayout } from './ItemDetailLayout'
import { ItemDetailSkeleton } from './ItemDetailSkeleton'
import { useItemDetail } from './useItemDetail'

/** Item page of one shop: prices for this buyer, and the way to order. */
export default function ItemDetail() {
  const user = useUser()
  const { session } = useCommonData()
  const params = useParams('ItemDetail')
  const isGuest = user === null
  useEffect(() => {
    // The header shows the cart count.
    if (user) void refresh('cartCount')
  }, [user?.id])
  // Only while focused: a page in the background must not redirect the page above it.
  useOnFocus(() => {
    if (isGuest) loginIntercept()
  }, isGuest)

  return (
    <PageFrame trackTitle="商品详情" safeAreaViewProps={{ noBottom: false, bottomColor: '#ffffff' }}>
      {/* Remounts for another buyer, since prices and choices are personal. */}
      <Body key={`${params.shopId}/${params.itemId}/${session}`} {...params} />
    </PageFrame>
  )
}

function Body(params: Partial<Pages['ItemDetail']>) {
  const { formatMessage } = useIntl()
  const { url } = useEnv()
  const detail = useItemDetail(params)
  const { state, item, preview } = detail
  const link = `${url}/items/${params.shopId}/${params.itemId}`
  const shared: Shared = {
    kind: 'origin',
    title: preview?.itemName ?? '',
    text: preview?.advertise ?? '',
    image: preview?.mainImage,
    // Price without delivery: the recipients choose their own delivery method.
    price: moneyValue(detail.offer.skuPrc?.salePrc),
    url: link,
  }

  useEffect(() => {
    if (!item.id) return
    const desc =
      item.advertise || formatMessage({ id: 'trade.itemDetail.shareContent', defaultMessage: '我发现这个东西超值，你快看看！' })
    injectWechatShareWithCustom({ title: item.itemName, imgUrl: item.mainImage, desc, link })
  }, [item, link])

  const [isMoreOpen, setMoreOpen] = useState(false)
  const ways = { shared, onMore: () => setMoreOpen(true) }
  if (state === 'missing') return <ItemNotFound />
  return (
    <>
      {state === 'failed' ? (
        <View style={styles.failed}>
          <Header title="" />
          <Failed
            text={formatMessage({ id: 'trade.itemDetail.itemError', defaultMessage: '接口出错了' })}
            onRetry={detail.refresh}
          />
        </View>
      ) : state === 'loading' ? (
        <ItemDetailSkeleton item={preview} {...ways} />
      ) : (
        <ItemDetailLayout detail={detail} {...ways} />
      )}
      {/* Stays open while the item loads. */}
      <MoreSheet visible={isMoreOpen} btns={['home', 'cart']} onClose={() => setMoreOpen(false)} />
    </>
  )
}

const styles = createStyle({ failed: { flex: 1, backgroundColor: '$colorBackground' } })
