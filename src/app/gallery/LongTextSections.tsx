import { View } from 'react-native'
import { Accordion } from '@/kit/Accordion'
import { AddressCard } from '@/kit/AddressCard/AddressCard'
import { Avatar } from '@/kit/Avatar'
import { Button } from '@/kit/Button'
import { Card } from '@/kit/Card'
import { Checkbox } from '@/kit/Checkbox'
import { Chips } from '@/kit/Chips'
import { EmptyState } from '@/kit/EmptyState'
import { Header } from '@/kit/Header'
import { Icon } from '@/kit/Icon'
import { InputItem } from '@/kit/Input/InputItem'
import { List } from '@/kit/List/List'
import { Radio } from '@/kit/Radio/Radio'
import { Stepper } from '@/kit/Stepper'
import { Steps } from '@/kit/Steps/Steps'
import { Tabs } from '@/kit/Tabs/Tabs'
import { Tag } from '@/kit/Tag'
import { Row, Section } from './Section'

const company = '上海筑友建筑装饰材料有限公司采购部王经理'
const sentence = '尊敬的用户，为了保障您的权益，请您在使用前仔细阅读以下内容。'

/** Realistic data: names of thirty characters, whole sentences, quantities of six digits. */
export function LongTextSections() {
  return (
    <>
      <Section title="长文字：标题与按钮">
        <Header backIcon title={company} extra={<Icon type="close" />} />
        <Button type="primary">{sentence}</Button>
        <Row>
          <Tag>{sentence}</Tag>
          <Chips>{sentence}</Chips>
          <Avatar text={company} size="md" backgroundColor="#999" />
        </Row>
        <View>
          <Tag>{sentence}</Tag>
          <Chips>{sentence}</Chips>
        </View>
        <Tabs tabs={['全部', '待审核的采购申请', '审核不通过', '已完成', '已取消'].map(title => ({ title }))} />
        <Steps current={2}>
          {['选车辆', '选择商品并确认数量', '装货', '签收'].map(title => (
            <Steps.Step key={title} title={title} description="03-18 10:00" />
          ))}
        </Steps>
      </Section>
      <Section title="长文字：选择与填写">
        <Radio.Group options={['增值税普通发票', '增值税专用发票', '不开具发票']} defaultValue="不开具发票" />
        <Checkbox>{sentence}</Checkbox>
        <InputItem defaultValue={company}>发票抬头公司全称</InputItem>
        <InputItem popover message={sentence} placeholder="请输入税号">
          税号
        </InputItem>
        <Stepper label="方量" size="middle" defaultValue={123456} max={9999999} behindUnit="平方米" />
        <Stepper label="件数" defaultValue={12345} max={99999} />
      </Section>
      <Section title="长文字：列表与卡片">
        <AddressCard receiver={company} mobile="13800000001" detail={sentence} selectable isDefault />
        <AddressCard receiver={company} mobile="13800000001" detail={sentence} editable remark="审核不通过" />
        <List.Item arrow="horizontal" extra={company}>
          发票抬头公司全称
        </List.Item>
        <Card>
          <Card.Header title={company} extra="已生效" />
          <Card.Footer content={sentence} extra="2026" />
        </Card>
        <Accordion>
          <Accordion.Panel header={sentence}>{sentence}</Accordion.Panel>
        </Accordion>
        <EmptyState title={sentence} assistText={sentence} />
      </Section>
    </>
  )
}
