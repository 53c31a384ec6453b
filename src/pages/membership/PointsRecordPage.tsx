import { differenceInDays } from 'date-fns/differenceInDays'
import { endOfMonth } from 'date-fns/endOfMonth'
import { ScrollView, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Answer } from '@/shared/page/Answer'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { useNow } from '@/shared/reading/useNow'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { cdnPath } from '@/vocabulary/pictures'
import { LevelCard } from './LevelCard'
import { RulesLink } from './RulesLink'
import { getPoints, type MemberLevel, type PointsDirection } from './service'

/** The customer's points, and those that expire soon. */
export default function PointsRecordPage() {
  const { formatMessage } = useIntl()
  return (
    <SignedInPage
      title={formatMessage({ id: 'user.member.myPoints', defaultMessage: '我的积分' })}
      rightContent={<RulesLink of="points" />}
    >
      {({ id }) => <Points customerId={id} />}
    </SignedInPage>
  )
}

function Points({ customerId }: { customerId: number }) {
  const { formatMessage } = useIntl()
  const now = useNow()
  const lastDay = endOfMonth(now)
  const points = useRecord({
    getData: getPoints,
    args: { customerId, day: differenceInDays(lastDay, now) },
    isOnShow: true,
  })
  return (
    <Answer of={points}>
      {({ available, expiring, level }) => (
        <ScrollView>
          {!!expiring && (
            <View style={styles.notice}>
              <Icon type="icon-notice" size={16} color={themes.$primaryColor} />
              <Text numberOfLines={1} style={styles.noticeText}>
                {formatMessage({ id: 'user.member.your', defaultMessage: '您有' })}
                {expiring}
                {formatMessage({ id: 'user.member.pointsWillExpire', defaultMessage: '积分将于' })}
                {formatDate(lastDay, 'day')}
                {formatMessage({ id: 'user.member.useItAsSoon', defaultMessage: '过期，尽快使用嗷～' })}
              </Text>
            </View>
          )}
          <LevelCard weight={level?.weight} picture={pictureOf(level)} style={styles.card}>
            <Text style={styles.balance}>{available}</Text>
            <Text style={styles.caption}>{formatMessage({ id: 'user.member.currentPoints', defaultMessage: '当前积分' })}</Text>
          </LevelCard>
          <View style={styles.operations}>
            <Operation
              icon="icon-earn-points"
              color="#F79F28"
              label={formatMessage({ id: 'user.member.getRecords', defaultMessage: '获取记录' })}
              open={() => openRecords('UP')}
            />
            <Operation
              icon="icon-consume-record"
              color="#4892FD"
              label={formatMessage({ id: 'user.member.consumptionRecord', defaultMessage: '消耗记录' })}
              open={() => openRecords('DOWN')}
            />
            <Operation
              icon="icon-sign-in"
              color="#F0584A"
              label={formatMessage({ id: 'user.member.signIn', defaultMessage: '签到' })}
              open={() => NavigationService.navigate('DoingTip')}
            />
          </View>
        </ScrollView>
      )}
    </Answer>
  )
}

const pictureOf = ({ levelIcon }: Partial<MemberLevel> = {}) =>
  levelIcon?.startsWith('//') ? cdnPath({ src: levelIcon, height: 140 }) : levelIcon

const openRecords = (type: PointsDirection) => NavigationService.navigate('PointsRunningAccountPage', { type })

const Operation = ({ icon, color, label, open }: { icon: IconName; color: string; label: string; open: () => void }) => (
  <Pressable accessibilityRole="link" style={styles.operation} onPress={open}>
    <View style={[styles.tile, { backgroundColor: color }]}>
      <Icon type={icon} size={20} color={themes.$white} />
    </View>
    <Text style={styles.label}>{label}</Text>
  </Pressable>
)

const styles = createStyle({
  notice: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 40, paddingHorizontal: 12, backgroundColor: '#FFFBE8' },
  noticeText: { ...texts.detail, flex: 1, color: '$colorText' },
  card: { height: 140, alignItems: 'center', justifyContent: 'center' },
  balance: { fontSize: 30, lineHeight: 40, fontWeight: '600', color: '$white' },
  caption: { fontSize: 12, lineHeight: 18, color: '$white' },
  operations: {
    flexDirection: 'row',
    marginTop: 12,
    marginHorizontal: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  operation: { width: '25%', alignItems: 'center', gap: 8, paddingVertical: 16 },
  tile: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
  label: { ...texts.detail, color: '$colorText' },
})
