import { useState } from 'react'
import { Button } from '@/kit/Button'
import { Drawer } from '@/kit/Drawer'
import { Icon } from '@/kit/Icon'
import { Modal } from '@/kit/Modal'
import { Popover } from '@/kit/Popover/Popover'
import { PopoverItem } from '@/kit/Popover/PopoverItem'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { Report, Row, Section } from './Section'

export function DialogSections() {
  const [shown, show] = useState<'drawer' | 'sheet'>()
  const [answer, setAnswer] = useState('无')
  const hide = () => show(undefined)
  return (
    <>
      <Section title="Toast">
        <Row>
          <Button size="small" onPress={() => Toast.info('已复制')}>
            提示
          </Button>
          <Button size="small" onPress={() => Toast.success('提交成功')}>
            成功
          </Button>
          <Button size="small" onPress={() => Toast.fail('库存不足')}>
            失败
          </Button>
          <Button size="small" onPress={() => Toast.loading('提交中', 2)}>
            忙碌
          </Button>
        </Row>
      </Section>
      <Section title="Modal">
        <Row>
          <Button
            size="small"
            onPress={() =>
              Modal.alert({
                title: '删除地址',
                remark: '删除后不能恢复',
                actions: [
                  { text: '取消', onPress: close => close() },
                  {
                    text: '删除',
                    onPress: close => {
                      setAnswer('删除')
                      close()
                    },
                  },
                ],
              })
            }
          >
            询问
          </Button>
          {['改名', '备注'].map(title => (
            <Button
              key={title}
              size="small"
              onPress={() =>
                Modal.prompt({
                  title,
                  input: ['text'],
                  placeholder: ['请输入'],
                  actions: [
                    { text: '取消', cancel: true, onPress: close => close() },
                    {
                      text: '确定',
                      confirm: true,
                      onPress: (close, { text = '无' }) => {
                        setAnswer(`${title} ${text}`)
                        close()
                      },
                    },
                  ],
                })
              }
            >
              {title}
            </Button>
          ))}
          <Button size="small" onPress={() => show('sheet')}>
            底部弹层
          </Button>
          <Button size="small" onPress={() => show('drawer')}>
            抽屉
          </Button>
        </Row>
        <Report>回答：{answer}</Report>
        <Modal popup visible={shown === 'sheet'} label="底部弹层" onClose={hide} style={panel}>
          <Text>选择优惠券</Text>
        </Modal>
        <Drawer
          visible={shown === 'drawer'}
          position="right"
          label="筛选"
          onClose={hide}
          sidebar={<Text style={panel}>筛选条件</Text>}
        />
      </Section>
      <Section title="Popover">
        <Row>
          <Popover
            label="更多"
            overlay={
              <>
                <PopoverItem text="消息" dot onPress={() => setAnswer('消息')} />
                <PopoverItem text="分享" hasline={false} onPress={() => setAnswer('分享')} />
              </>
            }
          >
            <Icon type="more" />
          </Popover>
        </Row>
      </Section>
    </>
  )
}

const panel = { padding: 24, backgroundColor: '#fff' }
