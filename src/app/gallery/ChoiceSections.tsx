import { useState } from 'react'
import { FlatList, View } from 'react-native'
import { Checkbox } from '@/kit/Checkbox'
import { Chips } from '@/kit/Chips'
import { Radio } from '@/kit/Radio/Radio'
import { Stepper } from '@/kit/Stepper'
import { Switch } from '@/kit/Switch'
import { Report, Row, Section } from './Section'

export function ChoiceSections() {
  const [isDefault, setDefault] = useState(false)
  const [delivery, setDelivery] = useState('自提')
  const [quantity, setQuantity] = useState<string | number>(1)
  const [isOn, setOn] = useState(false)
  return (
    <>
      <Section title="Checkbox">
        <Row>
          <Checkbox defaultChecked>同意协议</Checkbox>
          <Checkbox checked={isDefault} onChange={setDefault} type="square">
            设为默认
          </Checkbox>
          <Checkbox defaultChecked type="square">
            含税
          </Checkbox>
          <Checkbox indeterminate>部分选中</Checkbox>
          <Checkbox disabled>不可选</Checkbox>
          <Checkbox readonly>只读</Checkbox>
        </Row>
        <FlatList
          aria-label="五百行"
          style={{ height: 132 }}
          data={lines}
          getItemLayout={(_, index) => ({ index, length: 44, offset: 44 * index })}
          nestedScrollEnabled
          renderItem={({ item }) => <Line name={item} />}
        />
      </Section>
      <Section title="Radio">
        <Radio.Group label="配送方式" options={['自提', '送货']} defaultValue="自提" onChange={setDelivery} />
        <Radio.Group label="门店" direction="column" value={2}>
          <Radio.RadioItem value={1} position="left">
            城南店
          </Radio.RadioItem>
          <Radio.RadioItem value={2} position="left">
            城北店
          </Radio.RadioItem>
          <Radio.RadioItem value={3} position="left" disabled>
            城西店（停业）
          </Radio.RadioItem>
        </Radio.Group>
        <Report>已选：{delivery}</Report>
      </Section>
      <Section title="Stepper">
        <Stepper label="瓷砖数量" value={1} min={1} max={20} onChange={setQuantity} />
        <Stepper label="水泥重量" size="middle" defaultValue={0.2} step={0.1} max={1} behindUnit="吨" />
        <Stepper label="停售数量" disabled defaultValue={3} />
        <Report>数量：{quantity}</Report>
      </Section>
      <Section title="Chips">
        <Row>
          <Chips size="large">品牌直供</Chips>
          <Chips size="medium" selected>
            有货
          </Chips>
          <Chips icon="tick">包邮</Chips>
          <Chips disabled>预售</Chips>
        </Row>
      </Section>
      <Section title="Switch">
        <Row>
          <Switch label="使用返利" value={isOn} onChange={setOn} />
          <Switch label="锁定的开关" value disabled />
        </Row>
      </Section>
    </>
  )
}

/** Pressing the checkbox re-renders only this row. */
function Line({ name }: { name: string }) {
  const [isChosen, choose] = useState(false)
  return (
    <View style={{ height: 44, justifyContent: 'center' }}>
      <Checkbox checked={isChosen} onChange={choose}>
        {name}
      </Checkbox>
    </View>
  )
}

const lines = Array.from({ length: 500 }, (_, index) => `商品 ${index + 1}`)
