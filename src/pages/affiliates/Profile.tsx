import { ScrollView, View } from 'react-native'
import { useAppConfig } from '@/core/appConfig'
import { useEnv } from '@/core/environment'
import { type MessageDescriptor, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { LightStatusBar } from '@/kit/LightStatusBar'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Wrapper } from '@/kit/Wrapper'
import { isWeb } from '@/platform/flags'
import { type DistributorInfo, refetchDistributor, useDistributor } from '@/shared/affiliates/distributor'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { Answer } from '@/shared/page/Answer'
import { Header } from '@/shared/page/Header'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { CommonImageBackground } from '@/shared/pictures/CommonImageBackground'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { useShare } from '@/shared/sharing/useShare'
import { formatImgOssPath } from '@/vocabulary/pictures'
import { invitationLink } from '@/vocabulary/shareLinks'
import { Status } from './ApplicationStatus'
import { type Account, type Grade, getAccount, getGrade, getOwnShop, type VirtualShop } from './service'
import { useProgramme } from './useProgramme'

/** Home page of an affiliate: shop, level, earnings and links. */
export default function Profile() {
  return <SignedInPage trackTitle="分销员个人中心">{() => <Own />}</SignedInPage>
}

/** Users who are not active affiliates see the status of their application. */
function Own() {
  const { formatMessage } = useIntl()
  const own = useRecord({ getData: refetchDistributor, isOnShow: true })
  if (own.data?.distributorId || own.data?.status === 'ENABLE') return <Centre {...own.data} />
  return (
    <>
      <Header title={formatMessage({ id: 'distribution.apply.applicationDetails', defaultMessage: '申请详情' })} />
      <Answer of={own}>{distributor => <Status of={distributor} />}</Answer>
    </>
  )
}

function Centre({ distributorId, virtualShopId }: DistributorInfo) {
  const account = useRecord({ getData: getAccount, args: distributorId, isOnShow: true })
  const shop = useRecord({ getData: getOwnShop, args: virtualShopId, isOnShow: true })
  const grade = useRecord({ getData: getGrade, isOnShow: true })
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <LightStatusBar />
      <View style={styles.band}>
        <Header headerStyle={styles.header} leftIconStyle={styles.light} />
        <ShopLine shop={shop.data} />
        <LevelCard grade={grade.data ?? {}} />
      </View>
      <Balance account={account.data ?? {}} />
      <Entries shop={shop.data ?? {}} />
    </ScrollView>
  )
}

function ShopLine({ shop }: { shop?: VirtualShop }) {
  const { formatMessage } = useIntl()
  const { logo, shopName, desc } = shop ?? {}
  return (
    <View style={styles.shop}>
      {logo ? (
        <UserAvatar src={logo} size={40} borderRadius={8} />
      ) : (
        <View style={styles.noLogo}>
          <Icon type="store" size={24} color={themes.$colorIconBase} />
        </View>
      )}
      <View style={styles.names}>
        <Text numberOfLines={1} style={styles.shopName}>
          {shop && (shopName || formatMessage({ id: 'distribution.shop.pleaseSetShopName', defaultMessage: '请设置店铺名称' }))}
        </Text>
        {!!desc && (
          <Text numberOfLines={1} style={styles.desc}>
            {desc}
          </Text>
        )}
      </View>
      <Pressable style={styles.edit} onPress={() => NavigationService.navigate('DistributionShopEdit')}>
        <Icon type="edit" size={14} color={themes.$white} />
        <Text style={styles.desc}>{formatMessage({ id: 'distribution.shop.edit', defaultMessage: '编辑' })}</Text>
      </Pressable>
    </View>
  )
}

function LevelCard({ grade: { level, upgradeCondition } }: { grade: Grade }) {
  const { distributionLevelRuleArticle } = useAppConfig()
  if (!level?.id) return null
  const conditions = upgradeCondition?.map(
    ({ displayName, difference, businessKey }) => `${displayName}满${difference}${businessKey === 'TRADE_TIMES' ? '次' : '元'}`,
  )
  const content = (
    <>
      <Pressable
        accessibilityRole="link"
        disabled={!distributionLevelRuleArticle}
        style={styles.levelName}
        onPress={() => NavigationService.push('Article', { articleId: distributionLevelRuleArticle })}
      >
        <Icon type="member" size={18} color="#6B4A12" />
        <Text style={styles.levelText}>{level.levelName}</Text>
        {!!distributionLevelRuleArticle && <Icon type="right" size={12} color="#6B4A12" />}
      </Pressable>
      {!!conditions?.length && <Text style={styles.conditions}>{`${conditions.join('；')}可升级。`}</Text>}
    </>
  )
  return level.levelIcon ? (
    <CommonImageBackground source={{ uri: formatImgOssPath(level.levelIcon) }} style={styles.level}>
      {content}
    </CommonImageBackground>
  ) : (
    <Wrapper start="#F6E2B3" end="#E3BC6F" style={styles.level}>
      {content}
    </Wrapper>
  )
}

function Balance({ account: { totalAmt, settlementAmt, frozenAmt } }: { account: Account }) {
  const { formatMessage } = useIntl()
  const earnings = [
    { status: 'settled', title: { id: 'distribution.earnings.settled', defaultMessage: '已结算收益' }, money: settlementAmt },
    { status: 'unsettled', title: { id: 'distribution.earnings.unsettled', defaultMessage: '待结算收益' }, money: frozenAmt },
  ] as const
  return (
    <View style={styles.card}>
      <View style={styles.balance}>
        <View style={styles.names}>
          <Text style={texts.detail}>{formatMessage({ id: 'distribution.balance.title', defaultMessage: '账户余额' })}</Text>
          <Text style={styles.total}>{totalAmt?.value ?? '-'}</Text>
        </View>
        <Pressable accessibilityRole="link" style={styles.link} onPress={() => NavigationService.navigate('DistributionCash')}>
          <Text style={texts.detail}>{formatMessage({ id: 'distribution.withdraw.title', defaultMessage: '提现明细' })}</Text>
          <Icon type="right" size={12} color={themes.$colorTextNote} />
        </Pressable>
      </View>
      <View style={styles.halves}>
        {earnings.map(({ status, title, money }, index) => (
          <Pressable
            key={status}
            accessibilityRole="link"
            style={[styles.half, index > 0 && styles.divider]}
            onPress={() => NavigationService.navigate('DistributionIncome', { status })}
          >
            <Text style={texts.note}>{formatMessage(title)}</Text>
            <Text style={texts.strong}>{money?.value ?? '-'}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

type Entry = { title: MessageDescriptor; icon: IconName; press: () => unknown; when?: boolean }

function Entries({ shop }: { shop: VirtualShop }) {
  const { formatMessage } = useIntl()
  const env = useEnv()
  const share = useShare()
  const { distributorId, virtualShopId } = useDistributor()
  const { customerBindingEnable, goHome } = useProgramme()
  const invite = () => {
    const { shopName = '', desc = '', logo } = shop
    const image = logo || `${env.url}/share.png`
    const url = invitationLink(isWeb ? location.origin : env.url, distributorId)
    share({ kind: 'person', title: shopName, text: desc, image, url })
  }
  const entries: Entry[] = [
    {
      title: { id: 'distribution.promote.title', defaultMessage: '推广卖货' },
      icon: 'promote',
      press: () => goHome.run(),
    },
    {
      title: { id: 'distribution.order.title', defaultMessage: '分销订单' },
      icon: 'distribution-order',
      press: () => NavigationService.navigate('DistributionOrders'),
    },
    {
      title: { id: 'distribution.customer.title', defaultMessage: '我的客户' },
      icon: 'client',
      press: () => NavigationService.navigate('DistributionCustomer'),
      when: customerBindingEnable === 'ON',
    },
    {
      title: { id: 'distribution.rankList.title', defaultMessage: '排行榜' },
      icon: 'leaderboard',
      press: () => NavigationService.navigate('DistributionRankList', { customerBindingEnable }),
    },
    {
      title: { id: 'distribution.shop.myShop', defaultMessage: '我的店铺' },
      icon: 'shop',
      press: () => NavigationService.navigate('DistributionShop', { shopId: virtualShopId }),
    },
    {
      title: { id: 'distribution.subordinate.title', defaultMessage: '我的下级' },
      icon: 'subordinate',
      press: () => NavigationService.navigate('DistributionMySubordinate'),
    },
    { title: { id: 'distribution.invitation.title', defaultMessage: '邀请下级' }, icon: 'invitation', press: invite },
  ]
  return (
    <View style={[styles.card, styles.entries]}>
      {entries
        .filter(({ when = true }) => when)
        .map(({ title, icon, press }) => (
          <Pressable key={title.id} style={styles.entry} onPress={() => press()}>
            <View style={styles.disc}>
              <Icon type={icon} size={22} color={themes.$primaryColor} />
            </View>
            <Text numberOfLines={1} style={texts.detail}>
              {formatMessage(title)}
            </Text>
          </Pressable>
        ))}
    </View>
  )
}

const styles = createStyle({
  content: { paddingBottom: 24 },
  band: { paddingBottom: 16, backgroundColor: '#2B2F3A' },
  header: { backgroundColor: 'transparent' },
  light: { color: '$white' },
  shop: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12 },
  noLogo: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  names: { flex: 1 },
  shopName: { ...texts.title, color: '$white' },
  desc: { fontSize: 12, lineHeight: 18, color: '$white' },
  edit: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 32,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.6)',
    borderRadius: 16,
  },
  level: { gap: 4, marginTop: 16, marginHorizontal: 12, padding: 12, borderRadius: '$radius_common', overflow: 'hidden' },
  levelName: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 4, minHeight: 28 },
  levelText: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: '#6B4A12' },
  conditions: { fontSize: 12, lineHeight: 18, color: '#6B4A12' },
  card: { marginTop: 12, marginHorizontal: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  balance: { flexDirection: 'row', alignItems: 'center', padding: 12 },
  total: { fontSize: 24, lineHeight: 32, fontWeight: '600', color: '$colorText' },
  link: { flexDirection: 'row', alignItems: 'center', gap: 4, height: 40 },
  halves: { flexDirection: 'row', borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  half: { flex: 1, alignItems: 'center', gap: 4, paddingVertical: 12 },
  divider: { borderLeftWidth: 1, borderColor: '$lightGrayBorder' },
  entries: { flexDirection: 'row', flexWrap: 'wrap', paddingVertical: 8 },
  entry: { width: '25%', alignItems: 'center', gap: 6, paddingVertical: 8 },
  disc: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: '$tagRedBg',
  },
})
