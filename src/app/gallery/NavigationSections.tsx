import { useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/kit/Button'
import { Header } from '@/kit/Header'
import { Icon } from '@/kit/Icon'
import { Progress } from '@/kit/Progress'
import { Steps } from '@/kit/Steps/Steps'
import { TabBar } from '@/kit/TabBar/TabBar'
import { Tabs } from '@/kit/Tabs/Tabs'
import { Text } from '@/kit/Text'
import { Report, Row, Section } from './Section'

export function NavigationSections() {
  const [tab, setTab] = useState('无')
  const [pane, setPane] = useState('首页')
  const [step, setStep] = useState(1)
  return (
    <>
      <Section title="Tabs">
        <Tabs tabs={titled(['全部', '待付款', '待收货'])} onChange={(_, { title }) => setTab(title)} swipeable>
          {['全部订单', '待付款订单', '待收货订单'].map(text => (
            <Text key={text} style={{ padding: 24 }}>
              {text}
            </Text>
          ))}
        </Tabs>
        <Report>已选：{tab}</Report>
      </Section>
      <Section title="Tabs 多标签">
        <Tabs tabs={titled(months)} initialPage={5} />
      </Section>
      <Section title="Tabs 分段">
        <Tabs type="segmentation" tabs={titled(['业务员', '客户', '品类'])} />
      </Section>
      <Section title="Tabs 竖排">
        <Tabs direction="vertical" tabs={titled(['瓷砖', '水泥', '涂料', '五金', '管材'])} height={168}>
          {['瓷砖', '水泥', '涂料', '五金', '管材'].map(text => (
            <Text key={text} style={{ padding: 24 }}>
              {text}专区
            </Text>
          ))}
        </Tabs>
      </Section>
      <Section title="TabBar">
        <View style={{ height: 160 }}>
          <TabBar tintColor="#D0010E">
            {(['首页', '商品', '分类'] as const).map((title, index) => (
              <TabBar.Item
                key={title}
                title={title}
                icon={<Icon type={tabIcons[title]} size={22} />}
                badge={index}
                selected={pane === title}
                onPress={() => setPane(title)}
              >
                <Text>店铺{title}</Text>
              </TabBar.Item>
            ))}
          </TabBar>
        </View>
      </Section>
      <Section title="Header">
        <Header backIcon title="选择优惠券" subTitle="共 3 张可用" />
      </Section>
      <Section title="Steps">
        <Steps current={step}>
          <Steps.Step title="选车辆" />
          <Steps.Step title="选商品" />
          <Steps.Step title="确认" />
        </Steps>
        <Row>
          <Button size="small" onPress={() => setStep((step + 1) % 4)}>
            下一步
          </Button>
        </Row>
        <Steps direction="vertical">
          <Steps.Step status="finish" title="提交申请" description="李师傅 2026-01-08" />
          <Steps.Step status="skip" title="店长审批" />
          <Steps.Step status="error" title="财务审批" description="税号有误，请修改后重新提交" />
          <Steps.Step status="wait" title="完成" />
        </Steps>
      </Section>
      <Section title="Progress">
        <Progress percent={37.5} height={6} />
        <Progress percent={150} height={6} appearTransition barStyle={{ backgroundColor: '#D0010E' }} />
      </Section>
    </>
  )
}

const titled = (titles: string[]) => titles.map(title => ({ title }))
const months = Array.from({ length: 12 }, (_, index) => `${index + 1}月账单`)
const tabIcons = { 首页: 'store', 商品: 'search', 分类: 'more' } as const
