import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { PagedList } from '@/shared/lists/PagedList'
import { injectPageViewTrack } from '@/shared/page/injectPageViewTrack'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { useParams } from '@/shared/page/useParams'
import { formatDate } from '@/vocabulary/dates'
import { getPointPaging, type PointsRecord } from './service'

/** History of points earned or spent. */
function PointsRunningAccountPage() {
  const { formatMessage } = useIntl()
  const { type = 'UP' } = useParams('PointsRunningAccountPage')
  const isGain = type === 'UP'
  const title = isGain
    ? formatMessage({ id: 'user.member.getRecords', defaultMessage: '获取记录' })
    : formatMessage({ id: 'user.member.consumptionRecord', defaultMessage: '消耗记录' })
  return (
    <SignedInPage title={title}>
      {({ id: customerId }) => (
        <PagedList
          getData={getPointPaging}
          query={{ customerId, type: isGain ? 'UP' : 'DOWN' }}
          emptyLabel={isGain ? '暂无获取记录' : '暂无消耗记录'}
          endText={formatMessage({ id: 'user.member.noMore', defaultMessage: '没有更多了...' })}
          renderItem={record => <Transaction record={record} isGain={isGain} />}
        />
      )}
    </SignedInPage>
  )
}

export default injectPageViewTrack(PointsRunningAccountPage)

function Transaction({ record, isGain }: { record: PointsRecord; isGain: boolean }) {
  const { formatMessage } = useIntl()
  const { transDetailReason, totalAmt, debtAmt, tradedAt, expiredAt } = record
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.reason}>
          {transDetailReason}
        </Text>
        <Text style={[styles.amount, isGain ? styles.gain : styles.use]}>
          {isGain ? `+${totalAmt?.value ?? 0}` : `-${debtAmt?.value ?? 0}`}
        </Text>
      </View>
      <View style={styles.line}>
        <Text style={texts.note}>{formatDate(tradedAt)}</Text>
        {isGain && (
          <Text style={texts.note}>
            {formatMessage({ id: 'user.member.expireDate', defaultMessage: '过期时间' })}:{formatDate(expiredAt, 'day')}
          </Text>
        )}
      </View>
    </View>
  )
}

const styles = createStyle({
  row: {
    height: 74,
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
    borderColor: '$lightGrayBorder',
    backgroundColor: '$white',
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  reason: { ...texts.body, flexShrink: 1, maxWidth: '70%' },
  amount: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  gain: { color: '$tagRedColor' },
  use: { color: '$statusFinish' },
})
