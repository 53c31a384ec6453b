import { ScrollView, View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { Rate } from '@/shared/cards/Rate'
import { onPictureError } from '@/shared/files/uploads'
import type { Field } from '@/shared/forms/entries'
import { FieldControl } from '@/shared/forms/FieldControl'
import { useDraft } from '@/shared/forms/useDraft'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { ReviewedLine } from './ReviewCard'
import { findComment, getCommentOrderLine, type ReviewLine, submitComment } from './service'

const message = messagesUnder('member.comment')

type Review = { rate?: number; context?: string; images?: readonly string[] }

/** Form to review received goods, or to extend an existing review. */
export default function CreateComment() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const { orderLineIds = '', parentId, from } = useParams('CreateComment')
  const lines = useRecord({
    getData: (ids: string) => getCommentOrderLine(ids.match(/\d+/g) ?? []),
    args: String(orderLineIds),
  })
  const [reviews, updateDraft] = useDraft<Record<string, Review>>()
  const submit = useCommit({ name: '评价', send: submitComment, find: findComment, resultPage: '评价中心' })
  const send = useAction(async (reviewed: readonly ReviewLine[]) => {
    const comments = reviewed.map(({ id }) => {
      const { rate = 5, context = '', images = [] } = reviews[id] ?? {}
      return { rate, context: context.trim(), images, topId: parentId ?? -1, tradeOrderLine: { id } }
    })
    if (comments.some(({ context }) => !context)) {
      Toast.info(formatMessage(message('produceHaveNotEvaluated', '还有商品未评价哦')), 2)
      return
    }
    await submit(comments)
    Toast.success(formatMessage(message('commentSuccessful', '评论成功')), 2)
    if (from === 'comment-center') leave()
    else leave(() => NavigationService.replace('CommentList', { initialPage: 1 }))
  })
  return (
    <PageWrapper
      title={formatMessage(parentId ? message('submitReissueEvaluate', '发表追评') : message('submitEvaluate', '发表评价'))}
      foot={{
        label: message('submit', '提交'),
        disabled: !lines.data?.length,
        busy: send.busy,
        press: () => lines.data && send.run(lines.data),
      }}
    >
      <Answer of={lines} emptyLabel="暂无待评价的商品">
        {received => (
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.lines}>
            {received.map(line => (
              <ReviewForm
                key={line.id}
                line={line}
                isRated={!parentId}
                value={reviews[line.id]}
                // Pictures arrive after the upload, when more may have been typed.
                onChange={change => updateDraft(known => ({ [line.id]: { ...known[line.id], ...change } }))}
              />
            ))}
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

type FormProps = { line: ReviewLine; isRated: boolean; value?: Review; onChange: (change: Review) => void }

function ReviewForm({ line, isRated, value = {}, onChange }: FormProps) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.card}>
      <ReviewedLine line={line} />
      {isRated && (
        <View style={styles.rating}>
          <Text style={styles.label}>{formatMessage(message('productDescription', '商品描述'))}</Text>
          <Rate allowHalf={false} size={20} style={styles.star} value={value.rate ?? 5} onChange={rate => onChange({ rate })} />
        </View>
      )}
      <View style={styles.fields}>
        <FieldControl
          field={words}
          label={formatMessage(message('evaluatedTitle', '评价晒单'))}
          hint={formatMessage(message('evaluatedPlaceholder', '分享你的看法，给其他人一个参考哦~'))}
          value={value.context}
          onChange={context => onChange({ context })}
        />
        <FieldControl
          field={pictures}
          label={formatMessage({ id: 'common.inputImage.asImage', defaultMessage: '凭证' })}
          hint=""
          value={value.images}
          onChange={images => onChange({ images })}
        />
      </View>
    </View>
  )
}

const words: Field<Review> = { name: 'context', kind: 'lines', most: 500, rows: 4 }
const pictures: Field<Review> = { name: 'images', kind: 'pictures', as: 'urls', most: 6, onError: onPictureError }

const styles = createStyle({
  lines: { gap: 8, padding: 12 },
  card: { padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  label: texts.body,
  fields: { marginHorizontal: -12 },
  star: { marginRight: 5 },
})
