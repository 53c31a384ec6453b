import { useState } from 'react'
import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import type { Id } from '@/core/pages'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ActionRow, change } from '@/shared/cards/ActionRow'
import { OperationList } from '@/shared/cards/OperationList'
import { StatusText } from '@/shared/cards/StatusText'
import { confirm } from '@/shared/dialogs/dialogs'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { PagedList } from '@/shared/lists/PagedList'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { handRow } from '@/shared/reading/handedRow'
import { stateColors } from '@/vocabulary/dictionary'
import { yuan } from '@/vocabulary/formatPrice'
import {
  getRebateRuleAuthorizedRelation,
  getRebateUsage,
  type RebateAuthorizedRelation,
  type RebateOrderUsage,
  rebateRuleAuthorizedRelationAuth,
} from './service'
import { shopNameOf } from './shopName'
import { RELATION_STATUS } from './words'

/** The orders that used a rebate account, and the companies that may use it. */
export default function RebateUsage() {
  const { id, rebateRuleBOId } = useParams('RebateUsage')
  const [tab, setTab] = useState('orders')
  if (!id || !rebateRuleBOId)
    return (
      <PageWrapper title="使用明细">
        <Notice text="没有找到该返利账户" />
      </PageWrapper>
    )
  return (
    <PageWrapper title="使用明细">
      <KeyTabs tabs={tabs} value={tab} onChange={setTab} />
      {tab === 'orders' ? (
        <PagedList
          getData={getRebateUsage}
          query={{ rebateRuleAccountBO: { id } }}
          isOnShow={false}
          emptyLabel="暂无使用记录"
          renderItem={usage => <Usage usage={usage} />}
        />
      ) : (
        <PagedList
          getData={getRebateRuleAuthorizedRelation}
          query={{ rebateRule: { id: rebateRuleBOId } }}
          isOnShow={false}
          emptyLabel="暂无授权单位"
          renderItem={(relation, { refresh }) => <Unit relation={relation} ruleId={rebateRuleBOId} reread={refresh} />}
        />
      )}
    </PageWrapper>
  )
}

const tabs = [
  { key: 'orders', title: '订单使用' },
  { key: 'units', title: '授权单位' },
]

function Usage({ usage: { id, sourceOrderCode, shopBO, changeAmt } }: { usage: RebateOrderUsage }) {
  const shopName = shopNameOf(shopBO?.shopName)
  const price = changeAmt?.value ?? 0
  const open = () => {
    handRow('RebateUsageDetail', id, { price, shopName, sourceOrderCode })
    NavigationService.navigate('RebateUsageDetail', { id })
  }
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Text style={styles.code}>{sourceOrderCode || '-'}</Text>
        <Text style={styles.amount}>{`-${yuan(price)}`}</Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.shop}>{shopName}</Text>
        <Pressable accessibilityRole="link" label={`查看明细 ${sourceOrderCode ?? ''}`} onPress={open}>
          <Text style={styles.link}>查看明细</Text>
        </Pressable>
      </View>
    </View>
  )
}

type UnitProps = { relation: RebateAuthorizedRelation; ruleId: Id; reread: () => Promise<void> }

function Unit({ relation: { ownerEntity, useEntity, status }, ruleId, reread }: UnitProps) {
  const isReleased = status === 'RELEASE_AUTHORIZED'
  const label = isReleased ? '授权' : '解除授权'
  const send = () =>
    rebateRuleAuthorizedRelationAuth({
      useEntity: { id: useEntity?.id ?? '' },
      status: isReleased ? 'AUTHORIZED' : 'RELEASE_AUTHORIZED',
      rebateRule: { id: ruleId },
    })
  const press = async () => {
    if (await confirm(label, `是否确认${label}`, { okText: '继续' })) await change({ send, reread })
  }
  return (
    <View style={styles.card}>
      <OperationList.Item title="单位名称" value={ownerEntity?.entityName || '-'} />
      <OperationList.Item title="授权单位" value={useEntity?.entityName || '-'} />
      <View style={styles.line}>
        <StatusText states={RELATION_STATUS} code={status} style={styles.status} />
        <ActionRow actions={[{ label, press }]} />
      </View>
    </View>
  )
}

const styles = createStyle({
  card: { gap: 4, marginTop: 8, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  // Aligns with the button.
  status: { ...texts.body, marginTop: 12, color: stateColors.done },
  code: { ...texts.strong, flex: 1 },
  amount: texts.strong,
  shop: { ...texts.note, flex: 1 },
  link: { ...texts.body, color: '$primaryColor' },
})
