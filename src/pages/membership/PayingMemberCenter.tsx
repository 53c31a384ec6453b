import { ScrollView, View } from 'react-native'
import type { User } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { Wrapper } from '@/kit/Wrapper'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { AutoHeightWebView } from '@/shared/files/AutoHeightWebView'
import { Answer } from '@/shared/page/Answer'
import { Sending } from '@/shared/page/Sending'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { useLeave } from '@/shared/page/useLeave'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { findMembershipItem, getPayingMemberInfo, type PayingMember } from './service'
import { VipMark } from './VipMark'

/** Paid membership: its expiry date, its benefits, and how to buy it. */
export default function PayingMemberCenter() {
  const { formatMessage } = useIntl()
  return (
    <SignedInPage title={formatMessage({ id: 'user.member.payingMemberCenter', defaultMessage: '付费会员中心' })}>
      {user => <PaidMembership user={user} />}
    </SignedInPage>
  )
}

function PaidMembership({ user }: { user: User & { id: number } }) {
  const { formatMessage } = useIntl()
  const membership = useRecord({ getData: getPayingMemberInfo, args: user.id, isOnShow: true })
  const leave = useLeave()
  const buy = useAction(async () => {
    const item = await findMembershipItem()
    if (item) leave(() => NavigationService.push('ItemDetail', item))
    else Toast.fail(formatMessage({ id: 'user.member.payingMemberProductNotFound', defaultMessage: '未查询到付费会员商品信息' }))
  })
  return (
    <>
      <Answer of={membership}>
        {({ status = 'INEFFECTIVE', desc, ...member }) => (
          <ScrollView contentContainerStyle={styles.content}>
            <VipCard user={user} status={status} {...member} />
            <Pressable onPress={() => buy.run()}>
              <Wrapper start="#FAF0BE" end="#F2DC8A" style={styles.button}>
                <Text style={styles.buttonText}>
                  {status === 'INEFFECTIVE'
                    ? formatMessage({ id: 'user.member.payingMemberOpenNow', defaultMessage: '立即开通' })
                    : formatMessage({ id: 'user.member.payingMemberRenewNow', defaultMessage: '立即续费' })}
                </Text>
              </Wrapper>
            </Pressable>
            {!!desc && (
              <View style={styles.description}>
                <AutoHeightWebView source={{ html: desc }} />
              </View>
            )}
          </ScrollView>
        )}
      </Answer>
      <Sending visible={buy.busy} hasSpinner />
    </>
  )
}

function VipCard({ user, status, isPaid, expiredAt }: PayingMember & { user: User }) {
  const { formatMessage } = useIntl()
  const isExpired = status === 'EXPIRED'
  return (
    <View style={styles.card}>
      <View style={styles.ring} />
      <UserAvatar src={user.avatar} size={60} style={[styles.avatar, isExpired && styles.expired]} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {user.nickname || user.mobile}
        </Text>
        {status === 'EFFECTIVE' ? (
          <View style={styles.state}>
            {isPaid && <VipMark />}
            <Text style={styles.stateText}>
              {formatDate(expiredAt, 'day')} {formatMessage({ id: 'user.member.expire', defaultMessage: '到期' })}
            </Text>
          </View>
        ) : (
          <Text style={styles.stateText}>
            {isExpired
              ? formatMessage({ id: 'user.member.payingMemberExpired', defaultMessage: '付费会员已过期' })
              : formatMessage({ id: 'user.member.notPayingMember', defaultMessage: '暂未开通付费会员' })}
          </Text>
        )}
      </View>
      {status !== 'EFFECTIVE' && (
        <View style={styles.corner}>
          <Icon type={isExpired ? 'icon-member-expired' : 'icon-not-member'} size={73} color={themes.$white} />
        </View>
      )}
    </View>
  )
}

const styles = createStyle({
  content: { paddingHorizontal: 12, paddingBottom: 24 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 170,
    paddingHorizontal: 20,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: '#161514',
  },
  ring: {
    position: 'absolute',
    top: -80,
    right: -50,
    width: 240,
    height: 240,
    borderWidth: 34,
    borderRadius: 120,
    borderColor: 'rgba(244, 224, 151, 0.08)',
  },
  avatar: { borderWidth: 2, borderColor: '$vipColor', backgroundColor: '$white' },
  expired: { borderColor: '$white' },
  texts: { flex: 1, gap: 6 },
  name: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: '$vipColor' },
  state: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  stateText: { fontSize: 12, lineHeight: 18, color: '$vipColor' },
  corner: { position: 'absolute', right: 30, bottom: 30, opacity: 0.3, pointerEvents: 'none' },
  button: { height: 40, alignItems: 'center', justifyContent: 'center', marginTop: 8, marginBottom: 12, borderRadius: 20 },
  buttonText: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: '#4A3A12' },
  description: { padding: 12, borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
})
