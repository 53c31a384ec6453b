import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { Id } from '@/core/pages'
import { useUser } from '@/core/session'
import { Button } from '@/kit/Button'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { confirm } from '@/shared/dialogs/dialogs'
import { OrderLine } from '@/shared/orders/OrderLine'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useIsShown } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useCountDown } from '@/shared/reading/useCountDown'
import { useRecord } from '@/shared/reading/useRecord'
import { GROUP_PURCHASING_STATUS } from '@/vocabulary/campaigns'
import { getBuyerOrderStatus } from '@/vocabulary/orderStatus'
import { AvatarList } from './AvatarList'
import { Invitation } from './Invitation'
import { getGroupDetail, getGroupOrderDetail } from './service'

const message = messagesUnder('trade.groupDetail')

/** A group purchase with its progress, and the invitation to join. */
export default function GroupDetail() {
  const { formatMessage } = useIntl()
  const { orderId = '' } = useParams('GroupDetail')
  const group = useRecord({ getData: readGroup, args: orderId, enabled: !!orderId, isOnShow: true })
  return (
    <PageWrapper title={formatMessage(message('pageTitle', '拼团'))}>
      <Answer of={group} emptyLabel="没有找到该拼团">
        {record => <Group group={record} orderId={orderId} />}
      </Answer>
    </PageWrapper>
  )
}

/** The order lines contain the id of the group. */
async function readGroup(orderId: Id) {
  const { order, orderLines = [] } = (await getGroupOrderDetail(orderId)) ?? {}
  const { campaignId, campaignSubId } = orderLines[0]?.discounts?.[0] ?? {}
  return { order, orderLines, campaignSubId, ...(await getGroupDetail({ campaignId, campaignSubId })) }
}

type GroupRecord = Awaited<ReturnType<typeof readGroup>>

function Group({ group, orderId }: { group: GroupRecord; orderId: Id }) {
  const { formatMessage } = useIntl()
  const { groupInfo = {}, groupDetailInfoList = [], orderLines } = group
  const { status, groupThreshold = 0, joinGroupNum = 0 } = groupInfo
  const isForming = status === GROUP_PURCHASING_STATUS.ongoing
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.card}>
        {orderLines.map(line => {
          const state = line.status === group.status ? undefined : getBuyerOrderStatus(line.status, line)
          return <OrderLine key={line.id} line={line} notes={[state && formatMessage(state)]} />
        })}
      </View>
      <View style={[styles.card, styles.group]}>
        <StatusLine group={group} />
        <AvatarList groupUserList={groupDetailInfoList} groupQty={groupThreshold} />
        {isForming && (
          <Text style={texts.body}>
            {formatMessage(message('inviteTip1', '邀请'))}
            <Text style={styles.number}>{Math.max(groupThreshold - joinGroupNum, 0)}</Text>
            {formatMessage(message('inviteTip2', '位好友即可拼团成功'))}
          </Text>
        )}
        <Actions group={group} orderId={orderId} isForming={isForming} />
      </View>
    </ScrollView>
  )
}

function StatusLine({ group }: { group: GroupRecord }) {
  const { formatMessage } = useIntl()
  const { status = '', groupExpiredAt = 0 } = group.groupInfo ?? {}
  if (status === GROUP_PURCHASING_STATUS.ongoing) return <TimeLeft until={groupExpiredAt} group={group} />
  const isSuccess = status === GROUP_PURCHASING_STATUS.success
  const isOver = [GROUP_PURCHASING_STATUS.expired, GROUP_PURCHASING_STATUS.cancel].some(over => over === status)
  if (!isSuccess && !isOver) return null
  const color = isSuccess ? themes.$statusFinish : themes.$colorRedText
  return (
    <View style={styles.row}>
      <Icon type={isSuccess ? 'finish' : 'shut'} size={20} color={color} />
      <Text style={[texts.title, { color }]}>
        {formatMessage(isSuccess ? message('successTip', '拼团成功') : message('failedTip', '很遗憾，此次拼团未成功'))}
      </Text>
    </View>
  )
}

function TimeLeft({ until, group }: { until: number; group: GroupRecord }) {
  const { formatMessage } = useIntl()
  const isShown = useIsShown()
  const offerNewGroup = async () => {
    // Does not interrupt another page. This one refetches when the user returns.
    if (!isShown()) return
    const isWanted = await confirm(
      formatMessage({ id: 'common.modal.tipTitle', defaultMessage: '提示' }),
      formatMessage(message('groupEndModal.desc', '当前团已结束，是否需要新开团？')),
      { activeOk: true, cancelText: formatMessage(message('groupEndModal.cancelText', '返回首页')) },
    )
    if (isWanted) NavigationService.push('ItemDetail', goodsOf(group))
    else NavigationService.navigate('Home')
  }
  // If the group had ended before the page was opened, there is nothing to count down.
  const [hadEnded] = useState(() => until <= Date.now())
  const { leftTimeFormat } = useCountDown(until, { manual: hadEnded, onEnd: offerNewGroup })
  const day = Math.floor(Number(leftTimeFormat.h) / 24)
  const hours = String(Number(leftTimeFormat.h) % 24).padStart(2, '0')
  return (
    <View style={styles.row}>
      <Text style={texts.body}>{formatMessage(message('expiresTime', '距离拼团结束仅剩'))}</Text>
      {day > 0 && <Text style={styles.number}>{formatMessage({ id: 'common.days', defaultMessage: '{day}天' }, { day })}</Text>}
      {[hours, leftTimeFormat.m, leftTimeFormat.s].map((digits, index) => (
        <View key={index} style={styles.row}>
          {index > 0 && <Text style={styles.number}>:</Text>}
          <Text style={styles.digits}>{digits}</Text>
        </View>
      ))}
    </View>
  )
}

type ActionsProps = { group: GroupRecord; orderId: Id; isForming: boolean }

function Actions({ group, orderId, isForming }: ActionsProps) {
  const { formatMessage } = useIntl()
  const user = useUser()
  const [isInviting, setInviting] = useState(false)
  const isMember = !!user && group.groupDetailInfoList?.some(({ ownerId }) => String(ownerId) === String(user.id))
  const action = !isForming
    ? { label: message('goHomeBtn', '去逛逛'), press: () => NavigationService.navigate('Home') }
    : isMember
      ? { label: message('inviteBtn', '邀请好友参团'), press: () => setInviting(true) }
      : {
          label: message('joinGroupBtn', '我要参团'),
          press: () => NavigationService.navigate('ItemDetail', { ...goodsOf(group), groupId: group.campaignSubId ?? '0' }),
        }
  return (
    <View style={styles.actions}>
      <Button type="primary" rank="page" onPress={() => action.press()}>
        {formatMessage(action.label)}
      </Button>
      {isMember && (
        <Pressable
          accessibilityRole="link"
          style={styles.link}
          onPress={() => NavigationService.navigate('OrderDetail', { orderCode: String(orderId) })}
        >
          <Text style={styles.linkText}>{formatMessage(message('viewOrderBtn', '查看订单详情'))}</Text>
        </Pressable>
      )}
      <Invitation
        title={formatMessage(message('inviteBtn', '邀请好友参团'))}
        goods={group.orderLines[0]?.skuInfo?.skuName ?? ''}
        orderId={orderId}
        visible={isInviting}
        onClose={() => setInviting(false)}
      />
    </View>
  )
}

const goodsOf = ({ order, orderLines }: GroupRecord) => ({ itemId: orderLines[0]?.skuInfo?.itemId, shopId: order?.shopId })

const styles = createStyle({
  content: { paddingHorizontal: 12, paddingBottom: 12 },
  card: { marginTop: 8, paddingHorizontal: 12, paddingVertical: 4, borderRadius: '$radius_common', backgroundColor: '$white' },
  group: { alignItems: 'center', gap: 20, paddingVertical: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  number: { marginHorizontal: 2, fontSize: 14, lineHeight: 20, color: '$primaryColor' },
  digits: {
    width: 22,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 22,
    textAlign: 'center',
    color: '$white',
    backgroundColor: '$primaryColor',
  },
  actions: { alignSelf: 'stretch' },
  link: { alignSelf: 'center', justifyContent: 'center', height: 40, marginTop: 4 },
  linkText: { fontSize: 14, color: '$colorTextAssist' },
})
