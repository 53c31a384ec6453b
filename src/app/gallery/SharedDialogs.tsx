import { useState } from 'react'
import { Button } from '@/kit/Button'
import { Text } from '@/kit/Text'
import { AddressCommonPicker } from '@/shared/addresses/AddressCommonPicker'
import { AddressSelectModal } from '@/shared/addresses/AddressSelectModal'
import { AskModal } from '@/shared/dialogs/AskModal'
import { ChoiceChip } from '@/shared/dialogs/ChoiceChip'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { confirm } from '@/shared/dialogs/dialogs'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { TextBox } from '@/shared/dialogs/TextBox'
import { useOptions } from '@/shared/dialogs/useOptions'
import { CheckSelectModal } from '@/shared/forms/CheckSelectModal'
import { ViewMoreModal } from '@/shared/page/ViewMoreModal'
import { openShareModal } from '@/shared/sharing/openShareModal'
import type { Shared } from '@/shared/sharing/shared'
import { picture } from './pictures'
import { Report, Row, Section } from './Section'

const shared: Omit<Shared, 'kind'> = {
  title: '赵师傅推荐：雪山白通体抛釉砖，装修用得上，价格也实在！',
  text: '',
  image: picture('瓷砖', '#C99A68'),
  price: 39.8,
  url: 'https://mall.example.com/items/2001/10001?dId=8001',
}

const ways = async () => ['大车配送', '小车配送', '自提'].map((label, index) => ({ label, value: index + 1 }))

export function SharedDialogs() {
  const [shown, show] = useState<'sheet' | 'box' | 'one' | 'none' | 'several' | 'more' | 'address'>()
  const hide = () => show(undefined)
  const [chosen, choose] = useState<readonly number[]>([2])
  const [said, say] = useState('无')
  const options = useOptions(ways, shown === 'one' || shown === 'several')
  const opener = (key: typeof shown, label: string) => (
    <Button size="small" onPress={() => show(key)}>
      {label}
    </Button>
  )
  return (
    <>
      <Section title="confirm" use="做不能反悔的事之前，先问一句。">
        <Row>
          <Button size="small" onPress={async () => say((await confirm('确定删除吗？')) ? '确定' : '取消')}>
            删除
          </Button>
        </Row>
        <Report>回答：{said}</Report>
      </Section>
      <Section title="useShare" use="把商品、店铺或页面分享出去。手机应用里是这里的面板，浏览器用它自己的分享。">
        <Row>
          <Button size="small" onPress={() => openShareModal({ ...shared, kind: 'origin' })}>
            分享商品
          </Button>
          <Button size="small" onPress={() => openShareModal({ ...shared, kind: 'item' })}>
            分享赚钱
          </Button>
        </Row>
      </Section>
      <Section
        title="CommonModal"
        use="从下方升起的面板。单选用 RadioSelectModal，多选用 CheckSelectModal，先问再做用居中的 AskModal，其中的文字用 TextBox，收货地址用 AddressSelectModal，页面右上角的“更多”用 ViewMoreModal。"
      >
        <Row>
          {opener('sheet', '面板')}
          {opener('box', '居中')}
          {opener('one', '单选')}
          {opener('none', '无可选')}
          {opener('several', '多选')}
          {opener('address', '地址')}
          {opener('more', '更多')}
        </Row>
        <CommonModal visible={shown === 'sheet'} title="说明" footerProps={{ btnText: '知道了', onPress: hide }} onClose={hide}>
          <Text>高度随内容而定，最多占屏幕的四分之三。</Text>
        </CommonModal>
        <AskModal visible={shown === 'box'} title="审批通过" action={{ run: hide, busy: false }} onClose={hide}>
          <TextBox placeholder="审批意见" />
        </AskModal>
        <RadioSelectModal
          {...options}
          visible={shown === 'one'}
          title="配送方式"
          value={chosen[0]}
          onChange={way => choose([way])}
          onClose={hide}
        />
        <RadioSelectModal visible={shown === 'none'} title="车辆" onChange={() => {}} onClose={hide} />
        <CheckSelectModal
          {...options}
          visible={shown === 'several'}
          title="配送方式"
          value={chosen}
          onSubmit={choose}
          onClose={hide}
        />
        <AddressSelectModal visible={shown === 'address'} onChange={() => {}} onClose={hide} />
        <ViewMoreModal visible={shown === 'more'} btns={['message', 'home', 'collect', 'history', 'cart']} onClose={hide} />
      </Section>
      <Section title="AddressCommonPicker" use="选择地区。表单里写 kind: 'region'。">
        <AddressCommonPicker level={3} handleOk={({ province, city, region }) => say(`${province} ${city} ${region}`)}>
          <Report>选择地区</Report>
        </AddressCommonPicker>
      </Section>
      <Section title="ChoiceChip" use="几个并排的选项之一。">
        <Row>
          <ChoiceChip text="800×800" isChosen />
          <ChoiceChip text="600×600" isChosen={false} />
          <ChoiceChip text="300×600" isChosen={false} isImpossible />
        </Row>
      </Section>
    </>
  )
}
