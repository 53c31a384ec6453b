import { type ReactNode, use } from 'react'
import { ScrollView, View } from 'react-native'
import { refetch, useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { currentUser, loginIntercept, requireRoles, useUser } from '@/core/session'
import { LightStatusBar } from '@/kit/LightStatusBar'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth } from '@/kit/screen'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useInsets } from '@/kit/useInsets'
import { Wrapper } from '@/kit/Wrapper'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { isBuyer, isDistributor, MERCHANT_TYPE_MAP } from '@/vocabulary/roles'
import { DealerDashboard } from './DealerDashboard'
import { LinkItem } from './LinkItem'
import { getContentFirstCategory, getMessageCount } from './service'
import { type Cell, moreCells, orderCells } from './userCenterCells'

/** The tab 我的: the user, the status of their orders, and links to everything else. */
export default function UserCenter() {
  const { formatMessage } = useIntl()
  const user = useUser()
  const isSignedIn = !!user
  const { role, userIdentity } = useCommonData()
  // A missing user or role in the response does not make the user a guest.
  const isUnknown = user === undefined || (isSignedIn && !role)
  const identity = useRecord({ getData: refetchIdentity, enabled: isUnknown })
  const categories = useRecord({ getData: getContentFirstCategory, enabled: isSignedIn })

  const cells: Cell[] = [
    ...moreCells.filter(({ when }) => !when || when(role, !!userIdentity?.isSubAccount)),
    ...(categories.data ?? []).map(
      ({ id, name }): Cell => ({
        icon: 'right-list',
        label: name,
        open: () => NavigationService.navigate('ContentCenter', { id, name }),
      }),
    ),
    { icon: 'right-list', label: '最新发行', open: () => NavigationService.navigate('ContentNews') },
  ]
  return (
    <PageWrapper trackTitle="User Center" forceInset={{ bottom: 'never' }}>
      <LightStatusBar />
      <ScrollView contentContainerStyle={styles.content}>
        <UserHeader />
        {isUnknown && <Answer of={identity}>{() => null}</Answer>}
        {isSignedIn && isBuyer(role) && (
          <>
            <CellCard
              cells={orderCells}
              style={styles.orders}
              title={formatMessage({ id: 'user.home.myOrders', defaultMessage: '我的订单' })}
            >
              <Pressable
                accessibilityRole="link"
                style={styles.more}
                onPress={() => NavigationService.navigate('Orders', { tab: 'all' })}
              >
                <Text style={styles.moreText}>
                  {formatMessage({ id: 'common.action.moreOrder', defaultMessage: '更多订单' })}
                </Text>
                <Icon type="right" size={15} color="#A1A1A1" />
              </Pressable>
            </CellCard>
            {isDistributor(role) && !userIdentity?.isSubAccount && <DealerDashboard />}
            <CellCard cells={cells} title={formatMessage({ id: 'user.home.moreAction', defaultMessage: '更多功能' })} />
          </>
        )}
      </ScrollView>
    </PageWrapper>
  )
}

async function refetchIdentity() {
  await refetch(['user'])
  return currentUser() && requireRoles()
}

function UserHeader() {
  const { top } = useInsets()
  const user = useUser()
  const isSignedIn = !!user
  const { role } = useCommonData()
  const isDealer = isSignedIn && isDistributor(role)
  const color = isDealer ? themes.$vipColor : themes.$white
  const [start, end] = isDealer ? ['#2B2724', '#5A4A3A'] : ['#B8000C', '#E2483D']
  return (
    <Wrapper start={start} end={end} style={[styles.header, { height: 160 + top, paddingTop: top }]}>
      <View style={[styles.disc, styles.largeDisc, { borderColor: color }]} />
      <View style={[styles.disc, styles.smallDisc, { backgroundColor: color }]} />
      <View style={styles.tools}>
        {isSignedIn && tools.map(cell => <LinkItem key={cell.label} cell={cell} color={color} style={styles.tool} />)}
      </View>
      <Pressable
        accessibilityRole={user === null ? 'button' : 'none'}
        disabled={user !== null}
        style={styles.user}
        onPress={() => loginIntercept()}
      >
        <UserAvatar src={user?.avatar} size={64} style={styles.avatar} />
        <View style={styles.names}>
          <Text numberOfLines={1} style={[styles.name, { color }]}>
            {user === null ? '登录/注册' : user?.nickname || user?.username}
          </Text>
          {isSignedIn && role && (
            <Wrapper start="#FEAB00" end="#FF7F6D" style={styles.identity}>
              <Icon type="shenfenrenzheng" size={16} color={themes.$white} />
              <Text numberOfLines={1} style={styles.identityText}>
                {MERCHANT_TYPE_MAP[role[0] ?? ''] ?? '未知身份'}
              </Text>
            </Wrapper>
          )}
        </View>
      </Pressable>
    </Wrapper>
  )
}

const tools: readonly Cell[] = [
  { icon: 'setting', label: '设置', open: () => NavigationService.navigate('UserSetting') },
  { icon: 'message-box', label: '消息', open: () => NavigationService.navigate('MessageCenter'), count: getMessageCount },
]

type CellCardProps = { title: string; cells: readonly Cell[]; style?: object; children?: ReactNode }

const CellCard = ({ title, cells, style, children }: CellCardProps) => (
  <View style={[styles.card, style]}>
    <View style={styles.titleRow}>
      <Text style={styles.title} accessibilityRole="header">
        {title}
      </Text>
      {children}
    </View>
    <View style={styles.cells}>
      {cells.map(cell => (
        <LinkItem key={cell.label} cell={cell} style={styles.cell}>
          <Text numberOfLines={1} style={[styles.label, use(ScreenWidth) <= 350 && styles.smallLabel]}>
            {cell.label}
          </Text>
        </LinkItem>
      ))}
    </View>
  </View>
)

const styles = createStyle({
  content: { flexGrow: 1, paddingBottom: 24 },
  header: { paddingHorizontal: 16, borderBottomLeftRadius: 25, borderBottomRightRadius: 25, overflow: 'hidden' },
  /** Decoration of the header, with the same discs as the mall's banners. */
  disc: { position: 'absolute', borderRadius: 999, pointerEvents: 'none' },
  largeDisc: { top: -90, right: -50, width: 260, height: 260, borderWidth: 36, opacity: 0.07 },
  smallDisc: { right: 90, bottom: -70, width: 130, height: 130, opacity: 0.05 },
  tools: { height: 40, flexDirection: 'row', justifyContent: 'flex-end', marginRight: -4 },
  tool: { width: 44, height: 44 },
  user: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  avatar: { borderWidth: 2, borderColor: '$white' },
  names: { flex: 1, alignItems: 'flex-start', gap: 6 },
  name: { maxWidth: '100%', fontSize: 20, lineHeight: 28, fontWeight: '600' },
  identity: {
    height: 20,
    maxWidth: 100,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    borderRadius: 4,
  },
  identityText: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: '$white' },
  card: { marginTop: 12, marginHorizontal: 12, paddingBottom: 4, borderRadius: '$radius_common', backgroundColor: '$white' },
  /** Overlaps the header. */
  orders: { marginTop: -20 },
  titleRow: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 12 },
  title: texts.title,
  more: { height: 44, flexDirection: 'row', alignItems: 'center' },
  moreText: texts.note,
  cells: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '20%', paddingTop: 12, paddingBottom: 15 },
  label: { marginTop: 8, fontSize: 12, lineHeight: 18, color: '$colorText' },
  // Fits five characters into a fifth of the smallest phones' width.
  smallLabel: { fontSize: 11 },
})
