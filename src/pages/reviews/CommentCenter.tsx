import { useState } from 'react'
import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { PagedList } from '@/shared/lists/PagedList'
import { OrderCard } from '@/shared/orders/OrderCard'
import { OrderShopName } from '@/shared/orders/OrderShopName'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { attributesText } from '@/vocabulary/items'
import { ReviewCard } from './ReviewCard'
import { queryCommentedList, queryUnCommentList, type ReviewOrder } from './service'

const message = messagesUnder('member.comment')

/** Received goods that await a review, and the buyer's reviews. */
export default function CommentCenter() {
  const { formatMessage } = useIntl()
  const { initialPage = 0, pageSize } = useParams('CommentList')
  const [tab, setTab] = useState(tabs[Number(initialPage)]?.key ?? 'open')
  const list = {
    query: { pageSize: Number(pageSize) || 10 },
    emptyLabel: formatMessage({ id: 'common.comment.noComment', defaultMessage: '暂无评价' }),
    endText: formatMessage(message('noMoreInformation', '没有更多啦！')),
    hasPictures: true,
  }
  return (
    <PageWrapper title={formatMessage(message('commentCenter', '评价中心'))}>
      <KeyTabs tabs={tabs} value={tab} onChange={setTab} />
      {tab === 'open' ? (
        <PagedList key={tab} {...list} getData={queryUnCommentList} renderItem={order => <ReceivedOrder order={order} />} />
      ) : (
        <PagedList key={tab} {...list} getData={queryCommentedList} renderItem={review => <ReviewCard review={review} />} />
      )}
    </PageWrapper>
  )
}

const tabs = [
  { key: 'open', title: message('haveNotEvaluate', '待评价') },
  { key: 'written', title: message('haveEvaluated', '已评价') },
]

function ReceivedOrder({ order }: { order: ReviewOrder }) {
  const { id: orderId, tradeOrderCode: orderCode, tradeType, shop, tradeOrderLineList: lines = [] } = order
  const isReviewed = order.tradeOrderCommentStatus === 'EVALUATED'
  return (
    <OrderCard
      label={orderCode}
      title={
        <Pressable
          accessibilityRole="link"
          style={styles.shop}
          onPress={() => NavigationService.navigate('OrderDetail', { orderCode })}
        >
          <OrderShopName shop={{ shopName: shop?.siteName }} />
        </Pressable>
      }
      actions={[
        {
          label: { id: 'trade.common.viewLogistics', defaultMessage: '查看物流' },
          press: () => NavigationService.navigate('OrderLogistics', { orderId, tradeType }),
        },
        {
          label: message('comment', '评价'),
          look: 'main',
          when: !isReviewed,
          press: () =>
            NavigationService.navigate('CreateComment', {
              orderId,
              orderLineIds: lines.map(({ id }) => id).join(),
              from: 'comment-center',
            }),
        },
      ]}
    >
      <View style={styles.lines}>
        {lines.map(({ id, sku = {}, tradeQty }) => (
          <GoodsRow
            key={id}
            image={sku.image}
            name={sku.name}
            variant={attributesText(sku.attributes, ' ')}
            price={sku.salePrc ?? {}}
            figures={[`x${tradeQty ?? 0}`]}
            onPress={() => NavigationService.push('ItemDetail', { itemId: sku.item?.id, shopId: shop?.id })}
          />
        ))}
      </View>
    </OrderCard>
  )
}

const styles = createStyle({
  shop: { flex: 1, flexDirection: 'row', alignItems: 'center', height: 44 },
  lines: { gap: 12 },
})
