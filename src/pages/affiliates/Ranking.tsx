import { useState } from 'react'
import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { Popover } from '@/kit/Popover/Popover'
import { PopoverItem } from '@/kit/Popover/PopoverItem'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Wrapper } from '@/kit/Wrapper'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { FormatFee } from '@/shared/prices/FormatFee'
import { useNow } from '@/shared/reading/useNow'
import { useRecord } from '@/shared/reading/useRecord'
import { maskedName, type RankingPeriod, rankingRange } from '@/vocabulary/affiliates'
import { formatDate } from '@/vocabulary/dates'
import { getOwnPlace, getRanking, type Place, type RankingKind } from './service'
import { useAnswers } from './useAnswers'

const t = messagesUnder('distribution.rankList')

/** Ranking of the affiliates over the last full day, week or month. */
export default function Ranking() {
  const { formatMessage } = useIntl()
  const { customerBindingEnable } = useParams('DistributionRankList')
  const [period, setPeriod] = useState<RankingPeriod>('DAY')
  const [kind, setKind] = useState<RankingKind>('profit')
  const { from, to } = rankingRange(period, new Date(useNow()))
  // `to` changes every day, which triggers a refetch.
  const query = { period, kind, to }
  const [read, answerTo] = useAnswers(getRanking)
  const own = useRecord({ getData: getOwnPlace, args: query })
  return (
    <PageWrapper title={formatMessage(t('title', '排行榜'))}>
      <Wrapper start="#D0010E" end="#F0663A" style={styles.banner}>
        <View style={styles.trophy}>
          <Icon type="leaderboard" size={120} color="rgba(255, 255, 255, 0.22)" />
        </View>
        <Text style={styles.time}>{`${formatMessage(t('statisticalTime', '统计时间'))}: `}</Text>
        <Text style={styles.time}>{`${formatDate(from, 'day')} 00:00~${formatDate(to, 'day')} 23:59`}</Text>
      </Wrapper>
      <View style={styles.bar}>
        <View style={styles.tabs}>
          <KeyTabs
            tabs={periods}
            value={period}
            onChange={key => setPeriod(periods.find(known => known.key === key)?.key ?? 'DAY')}
          />
        </View>
        <KindChoice kind={kind} onChange={customerBindingEnable === 'OFF' ? undefined : setKind} />
      </View>
      <PagedList
        getData={read}
        query={query}
        header={own.data?.name && answerTo(query)?.total ? <OwnPlace place={own.data} kind={kind} /> : undefined}
        renderItem={(place, _, index) => <Row place={place} kind={kind} isFirst={!index} />}
        emptyLabel={formatMessage(t('noData', '暂无数据'))}
        endText={formatMessage({ id: 'distribution.order.inTheEnd', defaultMessage: '到底了' })}
      />
    </PageWrapper>
  )
}

const periods = [
  { key: 'DAY', title: { id: 'distribution.income.yesterday', defaultMessage: '昨天' } },
  { key: 'WEEK', title: t('lastWeek', '上周') },
  { key: 'MONTH', title: t('lastMonth', '上月') },
] as const

const kinds = {
  customers: t('customerRanking', '客户排行'),
  profit: t('revenueRanking', '收益排行'),
}

/** Without customer binding there is only one kind of ranking. */
function KindChoice({ kind, onChange }: { kind: RankingKind; onChange?: (kind: RankingKind) => void }) {
  const { formatMessage } = useIntl()
  const box = (
    <View style={styles.kind}>
      <Text style={texts.detail}>{formatMessage(kinds[kind])}</Text>
      {onChange && <Icon type="down" size={12} color={themes.$colorIconBase} />}
    </View>
  )
  if (!onChange) return box
  return (
    <Popover
      label={formatMessage(kinds[kind])}
      placement="bottom-right"
      overlay={(['customers', 'profit'] as const).map(key => (
        <PopoverItem key={key} text={formatMessage(kinds[key])} onPress={() => onChange(key)} />
      ))}
    >
      {box}
    </Popover>
  )
}

function OwnPlace({ place, kind }: { place: Place; kind: RankingKind }) {
  const { formatMessage } = useIntl()
  return (
    <View style={[styles.row, styles.own]}>
      <UserAvatar src={place.userLogo} size={48} />
      <View style={styles.name}>
        <Text numberOfLines={1} style={texts.strong}>
          {maskedName(place.name)}
        </Text>
        <Text style={texts.detail}>
          {place.ranking ? (
            <>
              {formatMessage(t('ownerRanking', '排名：第'))}
              <Text style={styles.ranking}>{place.ranking}</Text>
              {formatMessage(t('place', '名'))}
            </>
          ) : (
            formatMessage(t('noRanking', '暂未入榜'))
          )}
        </Text>
      </View>
      <Figure place={place} kind={kind} isOwn />
    </View>
  )
}

function Row({ place, kind, isFirst }: { place: Place; kind: RankingKind; isFirst: boolean }) {
  const { formatMessage } = useIntl()
  const { ranking = 0, userLogo, name, isLast } = place
  return (
    <View style={[styles.row, isFirst && styles.first, isLast ? styles.last : styles.line]}>
      <View style={[styles.place, { backgroundColor: medals[ranking] }]}>
        <Text style={[styles.placeText, !!medals[ranking] && styles.medalText]}>{ranking}</Text>
      </View>
      <UserAvatar src={userLogo} size={40} />
      <Text numberOfLines={1} style={[texts.body, styles.name]}>
        {maskedName(name) || formatMessage(t('cancelled', '用户已注销'))}
      </Text>
      <Figure place={place} kind={kind} />
    </View>
  )
}

function Figure({ place, kind, isOwn }: { place: Place; kind: RankingKind; isOwn?: boolean }) {
  const { formatMessage } = useIntl()
  const size = isOwn ? 16 : 14
  if (kind === 'profit') {
    const color = isOwn ? undefined : themes.$colorText
    return <FormatFee fee={place.profit?.value ?? 0} size={size} sideSize={size} color={color} />
  }
  const { accumulationQuantity = 0 } = place
  return (
    <Text style={texts.strong}>
      {formatMessage(t('accumulationQuantity', '{accumulationQuantity}人'), { accumulationQuantity })}
    </Text>
  )
}

const medals: Record<number, string | undefined> = { 1: '#E8B422', 2: '#A9B4C0', 3: '#C98A55' }

const styles = createStyle({
  banner: { height: 100, gap: 4, padding: 16, overflow: 'hidden' },
  trophy: { position: 'absolute', right: 8, bottom: -16 },
  time: { fontSize: 12, lineHeight: 18, color: '$white' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingRight: 12,
    backgroundColor: '$white',
  },
  tabs: { width: '55%' },
  kind: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minWidth: 88,
    height: 40,
    borderRadius: '$radius_common',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, paddingHorizontal: 12, backgroundColor: '$white' },
  own: { minHeight: 76, marginVertical: 8, borderRadius: '$radius_common' },
  first: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  last: { borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
  line: { borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
  place: { minWidth: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  placeText: { fontSize: 14, lineHeight: 20, color: '$colorBtnText' },
  medalText: { fontWeight: '600', color: '$white' },
  name: { flex: 1 },
  ranking: { color: '$primaryColor' },
})
