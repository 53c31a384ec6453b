import { useState } from 'react'
import { View } from 'react-native'
import { Accordion } from '@/kit/Accordion'
import { AddressCard } from '@/kit/AddressCard/AddressCard'
import { Button } from '@/kit/Button'
import { Card } from '@/kit/Card'
import { EmptyState } from '@/kit/EmptyState'
import { FromDetail } from '@/kit/FromDetail'
import { Icon } from '@/kit/Icon'
import { IndexList } from '@/kit/IndexList/IndexList'
import { List } from '@/kit/List/List'
import { SwipeAction } from '@/kit/SwipeAction'
import { Text } from '@/kit/Text'
import { Report, Section } from './Section'

export function ListSections() {
  const [pressed, setPressed] = useState('无')
  const [collected, setCollected] = useState(['瓷砖', '水泥', '涂料'])
  const [open, setOpen] = useState([0])
  const [address, setAddress] = useState('无')
  return (
    <>
      <Section title="List">
        <List renderHeader="账户" renderFooter="修改后立即生效">
          <List.Item arrow="horizontal" extra="李师傅" onPress={() => setPressed('姓名')}>
            姓名
          </List.Item>
          <List.Item arrow="horizontal" extra="增值税专用发票（电子）" onPress={() => setPressed('发票')}>
            发票
          </List.Item>
          <List.Item multipleLine thumb={<Icon type="store" size={36} style={{ marginRight: 12 }} />}>
            城南店
            <List.Item.Brief>营业至晚上八点</List.Item.Brief>
          </List.Item>
        </List>
        <Report>已按：{pressed}</Report>
      </Section>
      <Section title="SwipeAction">
        {collected.map(name => (
          <SwipeAction
            key={name}
            autoClose
            right={[
              {
                text: '删除',
                style: { backgroundColor: '#D0010E' },
                textStyle: { color: '#fff' },
                onPress: () => setCollected(collected.filter(other => other !== name)),
              },
            ]}
          >
            <List.Item>{name}</List.Item>
          </SwipeAction>
        ))}
      </Section>
      <Section title="IndexList">
        <View style={{ height: 300 }}>
          <IndexList sections={countries} anchor highlight />
        </View>
      </Section>
      <Section title="Card">
        <Card style={{ backgroundColor: '#f7f7f7' }}>
          <Card.Header title="采购合同" extra="已生效" />
          <Card.Body>
            <Text>瓷砖 800×800，共 120 箱</Text>
          </Card.Body>
          <Card.Footer content="城南店" extra="2026-01-08" />
        </Card>
      </Section>
      <Section title="FromDetail">
        <FromDetail header="入驻资料">
          <FromDetail.Item title={<Text>名称</Text>} content={<Text>城南建材有限公司</Text>} />
          <FromDetail.Item title={<Text>地址</Text>} content={<Text>城南路 8 号</Text>} />
        </FromDetail>
      </Section>
      <Section title="Accordion">
        <Accordion activeSections={open} onChange={setOpen}>
          <Accordion.Panel header="第一次报价">每箱 86 元，含运费</Accordion.Panel>
          <Accordion.Panel header="第二次报价">每箱 82 元，自提</Accordion.Panel>
        </Accordion>
      </Section>
      <Section title="AddressCard">
        <AddressCard {...home} selectable isDefault onSelect={() => setAddress('选择')} />
        <AddressCard
          {...home}
          editable
          isDefault={false}
          onChange={() => setAddress('默认')}
          onEdit={() => setAddress('编辑')}
          onRemove={() => setAddress('删除')}
        />
        <Report>操作：{address}</Report>
      </Section>
      <Section title="EmptyState">
        <EmptyState image={<Icon type="picture" size={72} />} title="暂无收藏" assistText="看到喜欢的商品就收藏起来">
          <Button type="primary" size="small">
            去逛逛
          </Button>
        </EmptyState>
      </Section>
    </>
  )
}

const countries = [
  { title: 'A', data: ['澳大利亚', '奥地利', '阿根廷', '埃及'] },
  { title: 'B', data: ['巴西', '比利时', '波兰', '冰岛'] },
  { title: 'D', data: ['丹麦', '德国'] },
  { title: 'F', data: ['法国', '芬兰', '菲律宾'] },
  { title: 'Z', data: ['智利', '中国', '中国香港', '中国澳门', '中国台湾', '乍得'] },
]
const home = { receiver: '李师傅', mobile: '138****0000', detail: '浙江省杭州市西湖区城南路 8 号 3 幢 201 室' }
