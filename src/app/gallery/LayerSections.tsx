import { useState } from 'react'
import { Button } from '@/kit/Button'
import { InputItem } from '@/kit/Input/InputItem'
import { List } from '@/kit/List/List'
import { Modal } from '@/kit/Modal'
import { Picker } from '@/kit/Picker/Picker'
import { Radio } from '@/kit/Radio/Radio'
import { Toast } from '@/kit/Toast'
import { Row, Section } from './Section'

const clause = '尊敬的用户，为了保障您的权益，请您在使用前仔细阅读以下内容。'

/** Nested layers, with content that overflows and content that fails. */
export function LayerSections() {
  const [shown, show] = useState<'sheet' | 'broken'>()
  const hide = () => show(undefined)
  return (
    <Section title="弹层中的弹层">
      <Row>
        <Button size="small" onPress={() => Modal.alert({ title: '服务协议', remark: clause.repeat(40) })}>
          长协议
        </Button>
        <Button size="small" onPress={() => show('sheet')}>
          多层
        </Button>
        <Button size="small" onPress={() => show('broken')}>
          出错
        </Button>
        <Button
          size="small"
          onPress={() => {
            Toast.info('库存不足')
            Toast.info('提交成功，请等待审核')
          }}
        >
          两条提示
        </Button>
      </Row>
      <Radio.Group defaultValue="送货">
        <Modal popup visible={shown === 'sheet'} label="多层" onClose={hide} style={{ padding: 16, gap: 8 }}>
          <Radio value="送货">送货</Radio>
          <Picker title="选择门店" data={['城南店', '城北店', '城西店']}>
            <List.Item arrow="horizontal">门店</List.Item>
          </Picker>
          <InputItem placeholder="请输入">留言</InputItem>
          <Button onPress={() => Modal.alert({ title: '确定提交吗？', remark: '' })}>提交</Button>
        </Modal>
      </Radio.Group>
      <Modal popup visible={shown === 'broken'} label="出错" onClose={hide}>
        <Broken />
      </Modal>
    </Section>
  )
}

function Broken(): never {
  throw new Error('Content that cannot be drawn')
}
