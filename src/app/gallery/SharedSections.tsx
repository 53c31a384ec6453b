import { useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/kit/Button'
import { Text } from '@/kit/Text'
import { AddressCommonPicker } from '@/shared/addresses/AddressCommonPicker'
import { Card, fieldsOf, type Row as Line } from '@/shared/cards/Card'
import { ListInCard } from '@/shared/cards/ListInCard'
import { OperationList } from '@/shared/cards/OperationList'
import { PlimClipboard } from '@/shared/cards/PlimClipboard'
import { Rate } from '@/shared/cards/Rate'
import { RNBarcode } from '@/shared/cards/RNBarcode'
import { StatusText } from '@/shared/cards/StatusText'
import { Steps } from '@/shared/cards/Steps'
import { TimeLine } from '@/shared/cards/TimeLine'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { AutoHeightWebView } from '@/shared/files/AutoHeightWebView'
import { Files } from '@/shared/files/Files'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { QuantityStepper } from '@/shared/goods/QuantityStepper'
import { appIcons } from '@/shared/icons/appIcons'
import { ListSkeleton } from '@/shared/lists/ListSkeleton'
import { SearchBar } from '@/shared/lists/SearchBar'
import { ViewMoreModal } from '@/shared/page/ViewMoreModal'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { CONTRACT_STATUS } from '@/vocabulary/contracts'
import { money } from '@/vocabulary/formatPrice'
import { picture } from './pictures'
import { Report, Row, Section } from './Section'

const bill = {
  code: 'ZD20260318004',
  amount: 12880.5,
  status: 'EXECUTING',
  ladder: [
    { from: 0, gift: { name: '瓷砖胶 20kg' } },
    { from: 500, gift: { name: '填缝剂' } },
  ],
}

const goods = {
  image: picture('瓷砖', '#8fa3b0'),
  name: '通体大理石瓷砖 防滑耐磨 客厅地面墙面',
  variant: '800×800；云灰',
  price: { value: 1288.5 },
  figures: ['×10箱'],
}

const rows: Line<typeof bill>[] = [
  { label: '账单编号', value: ({ code }) => code },
  { label: '账单金额', value: ({ amount }) => money(amount) },
  { label: '状态', value: ({ status }) => <StatusText states={CONTRACT_STATUS} code={status} /> },
]

/** What many pages are made of. */
export function SharedSections() {
  const [isMoreOpen, setMoreOpen] = useState(false)
  const [isChoosing, setChoosing] = useState(false)
  const [way, setWay] = useState(2)
  const [region, setRegion] = useState('')
  return (
    <>
      <Section title="明细卡片">
        <Card
          title="账单"
          subTitle="2026年3月"
          fields={[
            ...fieldsOf(rows, bill),
            {
              render: (
                <ListInCard
                  title="优惠阶梯"
                  dataList={bill.ladder}
                  fields={[
                    { title: '起订量', dataIndex: 'from' },
                    { title: '赠品', dataIndex: ['gift', 'name'], onPress: () => {} },
                  ]}
                />
              ),
            },
          ]}
        />
      </Section>
      <Section title="单据">
        <OperationList title="提货单 TH0012" rightContent="待提货" rightContentStyle={{ color: '#FEAB00' }} onPress={() => {}}>
          <OperationList.Item title="仓库" value="华东一号仓" />
          <OperationList.Item title="车辆" value="沪A·12345" />
        </OperationList>
      </Section>
      <Section title="商品行">
        <GoodsRow {...goods} onPress={() => {}} actions={[{ label: '申请售后', press: () => {} }]} />
        <GoodsRow {...goods} size={72} tags={['会员价']} onPress={() => {}} controls={<QuantityStepper value={10} max={50} />} />
        <GoodsRow {...goods} size={48} mark="赠品" price={{ value: 0 }} />
      </Section>
      <Section title="列表加载中">
        <ListSkeleton />
      </Section>
      <Section title="进度">
        <Steps current={1} steps={steps} />
        <Steps current={1} steps={[...steps, ...steps.slice(0, 2)]} useNumber />
      </Section>
      <Section title="时间线">
        <View>
          <TimeLine>
            <TimeLine.Item current leftSide="今天" name="李师傅" extra="司机" content="已送达，等待签收" />
            <TimeLine.Item leftSide="昨天" content="已从华东一号仓发出" />
            <TimeLine.Item leftSide="周一" content="商家已接单" />
          </TimeLine>
        </View>
      </Section>
      <Section title="评分与数量">
        <Row>
          <Rate value={3.5} size={24} />
          <QuantityStepper value={10} step={5} max={23} behindUnit="箱" />
        </Row>
      </Section>
      <Section title="附件与头像">
        <Files
          showName
          title="合同附件"
          files={[
            { name: '盖章页', type: 'PNG', url: picture('合同', '#8fa3b0') },
            { name: '采购合同（2026年度）.pdf', type: 'application/pdf', url: 'https://mall.test/contract.pdf' },
          ]}
        />
        <UserAvatar size={48} />
      </Section>
      <Section title="二维码、条形码与复制">
        <Row>
          <RNBarcode value="6021-8843-19" />
          <RNBarcode value="6021884319" type="barcode" height={60} width={1} />
          <PlimClipboard text="6021884319">
            <Text>复制</Text>
          </PlimClipboard>
        </Row>
      </Section>
      <Section title="地区、单选与更多">
        <AddressCommonPicker level={3} handleOk={({ province, city, region }) => setRegion(`${province} ${city} ${region}`)}>
          <Report>{region || '请选择所在地区'}</Report>
        </AddressCommonPicker>
        <Row>
          <Button size="small" onPress={() => setChoosing(true)}>
            配送方式 {way}
          </Button>
          <Button size="small" onPress={() => setMoreOpen(true)}>
            更多
          </Button>
        </Row>
        <RadioSelectModal
          visible={isChoosing}
          title="配送方式"
          value={way}
          data={['大车配送', '小车配送', '自提'].map((label, index) => ({ label, value: index + 1 }))}
          onChange={setWay}
          onClose={() => setChoosing(false)}
        />
        <ViewMoreModal
          visible={isMoreOpen}
          btns={['message', 'home', 'collect', 'history', 'cart']}
          onClose={() => setMoreOpen(false)}
        />
      </Section>
      <Section title="搜索框与图文">
        <SearchBar placeholder="搜索订单" showCancelButton />
        <AutoHeightWebView source={{ html: '<p>适用于厨房、卫生间墙面与地面。</p><ul><li>吸水率低</li><li>耐磨</li></ul>' }} />
      </Section>
      <Section title="商城图标">
        <Row>
          {iconNames.map(name => (
            <Icon key={name} type={name} />
          ))}
        </Row>
      </Section>
    </>
  )
}

const steps = [
  { title: '支付订金', description: '03-18 10:00' },
  { title: '支付尾款', description: '03-20 10:00 开始' },
  { title: '商家发货' },
]
const iconNames = Object.keys(appIcons) as IconName[]
