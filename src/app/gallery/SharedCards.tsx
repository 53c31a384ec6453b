import { View } from 'react-native'
import { Text } from '@/kit/Text'
import { AmountHeader } from '@/shared/cards/AmountHeader'
import type { Row as Line } from '@/shared/cards/Card'
import { Columns } from '@/shared/cards/Columns'
import { ListInCard } from '@/shared/cards/ListInCard'
import { OperationList } from '@/shared/cards/OperationList'
import { PlimClipboard } from '@/shared/cards/PlimClipboard'
import { Rate } from '@/shared/cards/Rate'
import { RecordPage } from '@/shared/cards/RecordPage'
import { RNBarcode } from '@/shared/cards/RNBarcode'
import { StatusText } from '@/shared/cards/StatusText'
import { Steps } from '@/shared/cards/Steps'
import { TimeLine } from '@/shared/cards/TimeLine'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { ValueAction } from '@/shared/cards/ValueAction'
import { Facts } from '@/shared/rules/Facts'
import { ScopeCard } from '@/shared/rules/ScopeCard'
import { StepTabs } from '@/shared/rules/terms'
import { CONTRACT_STATUS } from '@/vocabulary/contracts'
import { money } from '@/vocabulary/formatPrice'
import { Row, Section } from './Section'

const bill = {
  code: 'ZD20260318004',
  amount: 12880.5,
  status: 'EXECUTING',
  gifts: [
    { from: 0, name: '瓷砖胶' },
    { from: 500, name: '填缝剂' },
  ],
}

const rows: Line<typeof bill>[] = [
  { label: '账单编号', value: ({ code }) => <ValueAction value={code} /> },
  { label: '账单金额', value: ({ amount }) => money(amount) },
  { label: '状态', value: ({ status }) => <StatusText states={CONTRACT_STATUS} code={status} /> },
  { label: '还款日', value: () => undefined },
  {
    draw: ({ gifts }) => (
      <ListInCard
        title="优惠阶梯"
        dataList={gifts}
        fields={[
          { title: '起订量', dataIndex: 'from' },
          { title: '赠品', dataIndex: 'name', onPress: () => {} },
        ]}
      />
    ),
  },
]

export const SharedCards = () => (
  <>
    <Section
      onPage
      title="RecordPage"
      use="明细页，由一张表而来；单独一张卡片是 Card。值可复制或可点用 ValueAction，状态用 StatusText，卡片里的列表用 ListInCard。"
    >
      <View style={{ height: 460 }}>
        <RecordPage
          title="账单详情"
          of={{ data: bill, loading: false, failed: false, refresh: () => {} }}
          emptyLabel="账单不存在"
          sections={[{ title: '账单', rows }, { rows: rows.slice(0, 1) }]}
          foot={() => ({ label: '确认账单', press: () => {} })}
        />
      </View>
    </Section>
    <Section onPage title="OperationList" use="RecordCard 的外形，用于列表之外的单据。">
      <OperationList title="提货单 TH0012" rightContent="待提货" onPress={() => {}}>
        <OperationList.Item title="仓库" value="华东一号仓" />
      </OperationList>
    </Section>
    <Section title="Columns" use="列表卡片里并排的几个数。">
      <Columns
        record={bill}
        of={[
          { label: '账单编号', value: ({ code }) => code, share: 2 },
          { label: '账单金额', value: ({ amount }) => money(amount) },
          { label: '还款日', value: () => undefined },
        ]}
      />
    </Section>
    <Section onPage title="AmountHeader" use="一个账户或全部账户的几笔钱。">
      <AmountHeader
        total={{ label: '返利总金额', value: '14,390.03' }}
        tiles={[
          { label: '已使用额度', value: '11,962.36' },
          { label: '剩余额度(元)', value: '2,427.67' },
        ]}
      />
    </Section>
    <Section onPage title="rules/ScopeCard" use="规则适用的商品、类目或标签：先列三条，其余可搜索。">
      <ScopeCard title="按类目指定规则" kind="ON_CATEGORY" entries={categories} />
    </Section>
    <Section title="rules/Facts、rules/StepTabs" use="小字的名称和长内容；阶梯一档一页。">
      <StepTabs steps={bill.gifts} nameOf={({ from }) => `满${from}件`}>
        {gift => <Facts of={[{ label: '赠品', value: ({ name }) => name }]} record={gift} />}
      </StepTabs>
    </Section>
    <Section title="shared/Steps" use="走到了哪一步。">
      <Steps current={1} steps={steps} />
      <Steps current={1} steps={[...steps, ...steps.slice(0, 2)]} useNumber />
    </Section>
    <Section title="TimeLine" use="发生过什么，最新的在上。">
      <View>
        <TimeLine>
          <TimeLine.Item current leftSide="今天" name="李师傅" extra="司机" content="已送达，等待签收" />
          <TimeLine.Item leftSide="昨天" content="已从华东一号仓发出" />
          <TimeLine.Item leftSide="周一" content="商家已接单" />
        </TimeLine>
      </View>
    </Section>
    <Section title="Rate" use="评分，查看和填写。">
      <Rate value={3.5} size={24} />
    </Section>
    <Section title="RNBarcode" use="给人扫的码。">
      <Row>
        <RNBarcode value="6021-8843-19" />
        <RNBarcode value="6021884319" type="barcode" height={60} width={1} />
      </Row>
    </Section>
    <Section title="PlimClipboard" use="任何可以复制的内容。">
      <PlimClipboard text="6021884319">
        <Text>复制</Text>
      </PlimClipboard>
    </Section>
    <Section title="UserAvatar" use="人和团的头像。">
      <UserAvatar size={48} />
    </Section>
  </>
)

const categories = ['通体抛釉砖', '木纹砖', '手工花砖', '玻璃马赛克'].map((categoryDscp, index) => ({
  categoryCode: `10101${index + 1}`,
  categoryDscp,
}))

const steps = [
  { title: '支付订金', description: '03-18 10:00' },
  { title: '支付尾款', description: '03-20 10:00 开始' },
  { title: '商家发货' },
]
