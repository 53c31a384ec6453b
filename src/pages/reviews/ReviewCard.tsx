import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { HorizontalScrollView } from '@/kit/HorizontalScrollView'
import { Icon } from '@/kit/Icon'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ActionRow } from '@/shared/cards/ActionRow'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { usePictureViewer } from '@/shared/pictures/usePictureViewer'
import { formatDate } from '@/vocabulary/dates'
import { attributesText } from '@/vocabulary/items'
import type { CommentRecord, ReviewLine } from './service'

const message = messagesUnder('common.replyList')

/** A buyer's review with the replies and additions to it. */
export function ReviewCard({ review }: { review: CommentRecord }) {
  const { user = {}, rate = 0, tradeOrderLine: line, merchantReply = [], reviewComment: more } = review
  const replies = [...merchantReply, ...(more ? [more, ...(more.merchantReply ?? [])] : [])]
  const kind = attributesText(line?.sku?.skuAttributes, ' ')
  return (
    <View style={styles.card} role="article">
      <View style={styles.row}>
        <UserAvatar src={user.userAvatar} size={36} />
        <View style={styles.writer}>
          <Text numberOfLines={1} style={styles.name}>
            {user.username}
          </Text>
          <View style={styles.stars} aria-label={`${rate}星`}>
            {Array.from({ length: rate }, (_, star) => (
              <Icon key={star} type="score-fill" size={16} color="#FEAB00" />
            ))}
          </View>
        </View>
        <Text style={styles.date}>{formatDate(review.createdAt, 'time')}</Text>
      </View>
      <Said {...review} kind={kind} />
      {line && (
        <View style={styles.goods}>
          <ReviewedLine line={line} />
        </View>
      )}
      {replies.map(reply => (
        <Reply key={reply.id} reply={reply} />
      ))}
      <ActionRow
        actions={[
          {
            label: { id: 'common.comment.addComment', defaultMessage: '追加评论' },
            when: line && !replies.length,
            press: () =>
              NavigationService.navigate('CreateComment', {
                orderId: line?.tradeOrder?.id,
                parentId: review.id,
                orderLineIds: line?.id,
                from: 'comment-center',
              }),
          },
        ]}
      />
    </View>
  )
}

export function ReviewedLine({ line }: { line: ReviewLine }) {
  const { sku = {}, tradeQty, tradeOrder, inventoryLineBOList: [stock] = [] } = line
  const shopId = tradeOrder?.shop?.id ?? stock?.inventoryBO?.shop?.id
  return (
    <GoodsRow
      size={72}
      image={sku.image}
      name={sku.name}
      price={sku.salePrc ?? {}}
      figures={[tradeQty !== undefined && `x${tradeQty}`]}
      onPress={() => NavigationService.push('ItemDetail', { itemId: sku.item?.id, shopId })}
    />
  )
}

function Reply({ reply }: { reply: CommentRecord }) {
  const { formatMessage } = useIntl()
  const { userTypeDict, user, context = '', createdAt } = reply
  if (userTypeDict === 'SELLER') {
    return (
      <View style={styles.seller}>
        <Said {...reply} context={`${formatMessage(message('sellerReply', '商家回复：'))}${context}`} size={48} />
      </View>
    )
  }
  const title =
    userTypeDict === 'BUYER'
      ? formatMessage(message('addComment', '买家追评'))
      : `${user?.username ?? ''}${formatMessage(message('reply', '回复'))}`
  return (
    <View style={styles.later}>
      <View style={styles.row}>
        <Text style={styles.laterTitle}>{title}</Text>
        <Text style={styles.date}>{formatDate(createdAt, 'time')}</Text>
      </View>
      <Said {...reply} />
    </View>
  )
}

type SaidProps = Pick<CommentRecord, 'context' | 'images'> & {
  /** The attributes of the purchased SKU. */ kind?: string
  size?: number
}

/** Text and pictures of a review or reply. */
function Said({ context = '', images = [], kind, size = 96 }: SaidProps) {
  const { formatMessage } = useIntl()
  const { open, viewer } = usePictureViewer({ data: images.map(url => ({ url, description: context })) })
  return (
    <View style={styles.said}>
      {!!context && (
        <Text numberOfLines={3} style={styles.text}>
          {context}
        </Text>
      )}
      {images.length > 0 && (
        <HorizontalScrollView contentContainerStyle={styles.pictures}>
          {images.map((url, index) => (
            <Pressable key={url} label={`查看图片${index + 1}`} onPress={() => open(index)}>
              <ProductImage src={url} size={size} resizeMode="cover" style={styles.picture} />
            </Pressable>
          ))}
        </HorizontalScrollView>
      )}
      {!!kind && (
        <Text style={styles.date}>
          {formatMessage(message('specifications', '规格：'))}
          {kind}
        </Text>
      )}
      {viewer}
    </View>
  )
}

const styles = createStyle({
  card: { marginTop: 8, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  writer: { flex: 1, gap: 2 },
  name: texts.strong,
  stars: { flexDirection: 'row', height: 16 },
  date: texts.detail,
  said: { gap: 8, marginTop: 8 },
  text: texts.body,
  pictures: { gap: 8 },
  picture: { borderRadius: '$radius_common' },
  goods: { marginTop: 8, padding: 8, borderRadius: '$radius_common', backgroundColor: '$colorBackground' },
  seller: { marginTop: 8, paddingHorizontal: 8, paddingBottom: 8, borderRadius: '$radius_sm', backgroundColor: '#f4f4f4' },
  later: { marginTop: 12, paddingTop: 12, borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  laterTitle: { ...texts.body, flex: 1, color: '#D46B08' },
})
