import { type ComponentProps, useState } from 'react'
import { ScrollView, View } from 'react-native'
import type { User } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { Progress } from '@/kit/Progress'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { Answer } from '@/shared/page/Answer'
import { Retry } from '@/shared/page/Retry'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { LevelCard } from './LevelCard'
import type { LevelConditions } from './levels'
import { MemberModule, Rights } from './MemberModule'
import { RulesLink } from './RulesLink'
import { getMembership, getNextStep, getPayingMemberInfo, getRightsListByLevel } from './service'
import { UpCondition } from './UpCondition'
import { VipMark } from './VipMark'

/** The customer's level, its benefits, and the way to the next one. */
export default function MemberCenter() {
  const { formatMessage } = useIntl()
  return (
    <SignedInPage
      title={formatMessage({ id: 'user.member.centre', defaultMessage: '会员中心' })}
      rightContent={<RulesLink of="level" />}
    >
      {user => <Membership user={user} />}
    </SignedInPage>
  )
}

function Membership({ user }: { user: User & { id: number } }) {
  const { formatMessage } = useIntl()
  const membership = useRecord({ getData: getMembership, args: user.id, isOnShow: true })
  const { level } = membership.data ?? {}
  const wayUp = useRecord({
    getData: getNextStep,
    args: { customerId: user.id, level },
    enabled: !!membership.data,
    isOnShow: true,
  })
  const rights = useRecord({ getData: getRightsListByLevel, args: level?.id, enabled: !!level, isOnShow: true })
  const paid = useRecord({ getData: getPayingMemberInfo, args: user.id, isOnShow: true }).data
  return (
    <Answer of={membership}>
      {({ nickname }) => (
        <ScrollView contentContainerStyle={styles.content}>
          <LevelCard weight={level?.weight} style={styles.card}>
            <View style={styles.person}>
              <UserAvatar src={user.avatar} size={66} style={styles.avatar} />
              <View style={styles.names}>
                <Text numberOfLines={1} style={styles.name}>
                  {nickname ?? user.nickname ?? user.mobile}
                </Text>
                <View style={styles.marks}>
                  {paid?.status === 'EFFECTIVE' && <VipMark />}
                  <Pressable
                    accessibilityRole="link"
                    label={level ? undefined : '会员等级权益'}
                    style={styles.level}
                    onPress={() => NavigationService.navigate('MineRightsPage')}
                  >
                    <Icon type="icon-member" size={14} color={themes.$white} />
                    <Text numberOfLines={1} style={styles.levelName}>
                      {level?.levelName}
                    </Text>
                    <Icon type="icon-right" size={12} color={themes.$white} />
                  </Pressable>
                </View>
              </View>
            </View>
            <NextLevel of={wayUp} />
            {paid?.status === 'EFFECTIVE' && (
              <InfoLine icon="icon-expiration-date" text={`会员有效期至  ${formatDate(paid.expiredAt, 'day')}`} />
            )}
          </LevelCard>
          <MemberModule
            title={formatMessage({ id: 'user.member.myRights', defaultMessage: '我的权益' })}
            link={{
              title: formatMessage({ id: 'user.member.moreRights', defaultMessage: '更多权益' }),
              press: () => NavigationService.navigate('RightsDetailPage', { levelId: level?.id }),
            }}
            style={{ marginTop: (isShort(wayUp.data) ? 145 : 182) - CARD_HEIGHT }}
          >
            <Answer
              of={{ ...rights, data: level ? rights.data && { list: rights.data } : { list: [] } }}
              skeleton={<Loading style={styles.waiting} />}
            >
              {({ list }) => (
                <Rights
                  rights={list}
                  emptyLabel={formatMessage({ id: 'user.member.user.member.noRights', defaultMessage: '暂无权益' })}
                  onOpen={index => NavigationService.navigate('RightsDetailPage', { levelId: level?.id, index })}
                />
              )}
            </Answer>
          </MemberModule>
        </ScrollView>
      )}
    </Answer>
  )
}

/** Progress bar if a single figure decides, otherwise the list of conditions. */
function NextLevel({ of }: Pick<ComponentProps<typeof UpCondition>, 'of'>) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  const wayUp = of.data
  if (!wayUp) return of.failed && <Retry onPress={of.refresh} style={styles.lineText} />
  if (wayUp.kind !== 'SINGLE') {
    const label = formatMessage({ id: 'user.member.upCondition', defaultMessage: '升级条件' })
    return (
      <>
        <Pressable onPress={() => setOpen(true)}>
          <InfoLine icon="icon-exclamation" text={label} />
        </Pressable>
        <UpCondition visible={isOpen} of={of} levelName={wayUp.levelName} onClose={() => setOpen(false)} />
      </>
    )
  }
  const { name, value, difference } = wayUp
  if (difference === undefined) {
    const highest = formatMessage({ id: 'user.member.upToHighestLevel', defaultMessage: '已升至最高等级' })
    return <InfoLine icon="icon-evaluation" text={highest} />
  }
  const reached = value + difference
  const missing = Math.max(-difference, 0)
  const current = formatMessage({ id: 'user.member.current', defaultMessage: '当前' })
  const stillNeed = formatMessage({ id: 'user.member.stillNeed', defaultMessage: '还需' })
  const upgrade = formatMessage({ id: 'user.member.upgrade', defaultMessage: '升级' })
  return (
    <>
      <Progress
        label={`${name}${reached}/${value}`}
        height={4}
        percent={missing ? (reached / value) * 100 : 100}
        style={styles.track}
        barStyle={styles.bar}
      />
      <InfoLine icon="icon-growth-value" text={`${current}${name}  ${reached}/${value}`} />
      <InfoLine icon="icon-upgrade" text={`${stillNeed} ${missing} ${name}${upgrade}`} />
    </>
  )
}

const InfoLine = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.line}>
    <Icon type={icon} size={16} color={themes.$white} />
    <Text numberOfLines={1} style={styles.lineText}>
      {text}
    </Text>
  </View>
)

const isShort = (wayUp?: LevelConditions) => !!wayUp && wayUp.kind !== 'SINGLE'

/** The module below overlaps the lower part. */
const CARD_HEIGHT = 220

const styles = createStyle({
  content: { paddingBottom: 24 },
  card: { height: CARD_HEIGHT, gap: 4, paddingTop: 16, paddingHorizontal: 16 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 8 },
  avatar: { backgroundColor: '$white' },
  names: { flex: 1, gap: 6 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: '$white' },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  level: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 22,
    paddingHorizontal: 8,
    borderRadius: 11,
    backgroundColor: 'rgba(0, 0, 0, 0.25)',
  },
  levelName: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: '$white' },
  track: { borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  bar: { borderRadius: 2, backgroundColor: '$white' },
  waiting: { height: 92 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, height: 20 },
  lineText: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: '$white' },
})
