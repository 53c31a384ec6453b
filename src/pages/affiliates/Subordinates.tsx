import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { type Column, Columns } from '@/shared/cards/Columns'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { formatDate } from '@/vocabulary/dates'
import { getSubordinates, type Subordinate } from './service'

const t = messagesUnder('distribution.mySubordinate')

/** Affiliates invited by this affiliate. */
export default function Subordinates() {
  const { formatMessage } = useIntl()
  return (
    <PageWrapper title={formatMessage(t('mySubordinate', '我的下级'))}>
      <PagedList
        getData={getSubordinates}
        query={{}}
        isOnShow={false}
        renderItem={subordinate => (
          <View style={styles.card}>
            <View style={styles.person}>
              <UserAvatar src={subordinate.user?.avatar} size={40} />
              <Text numberOfLines={1} style={styles.name}>
                {subordinate.user?.nickname || subordinate.user?.mobile}
              </Text>
            </View>
            <Columns of={columns} record={subordinate} />
          </View>
        )}
        emptyLabel={formatMessage(t('noSubordinate', '我的下级列表为空'))}
        endText={formatMessage(t('noMore', '没有更多了...'))}
      />
    </PageWrapper>
  )
}

const columns: Column<Subordinate>[] = [
  { label: t('inviteAt', '邀请时间'), value: ({ createdAt }) => formatDate(createdAt, 'day') },
  {
    label: t('profitOrderQuantity', '赚取佣金笔数'),
    value: ({ profitOrderQuantity = 0 }) => <Text style={{ color: themes.$primaryColor }}>{profitOrderQuantity}</Text>,
  },
]

const styles = createStyle({
  card: { marginTop: 8, gap: 6, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  person: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...texts.strong, flex: 1 },
})
