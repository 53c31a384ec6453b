import { useRef, useState } from 'react'
import { Button } from '@/kit/Button'
import { Form, type FormHandle } from '@/kit/Form/Form'
import type { FormFieldDescriptor } from '@/kit/Form/FormField'
import { InputItem } from '@/kit/Input/InputItem'
import { List } from '@/kit/List/List'
import { DatePicker } from '@/kit/Picker/DatePicker'
import { Picker } from '@/kit/Picker/Picker'
import { Switch } from '@/kit/Switch'
import { Report, Section } from './Section'

export function FormSections() {
  const form = useRef<FormHandle>(null)
  const [values, setValues] = useState('无')
  const submit = async () => {
    const answer = await form.current?.submitFields()
    if (answer?.values) setValues(JSON.stringify(answer.values))
  }
  return (
    <>
      <Section title="InputItem">
        <InputItem placeholder="请输入姓名">姓名</InputItem>
        <InputItem type="error" message="手机号格式错误" defaultValue="1380000">
          手机号
        </InputItem>
        <InputItem inline={false} rows={3} count={50}>
          留言
        </InputItem>
      </Section>
      <Section title="Picker">
        <Picker title="选择门店" data={['城南店', '城北店', '城西店']}>
          <List.Item arrow="horizontal">门店</List.Item>
        </Picker>
        <Picker title="选择类目" cascader data={categories}>
          <List.Item arrow="horizontal">类目</List.Item>
        </Picker>
        <DatePicker title="选择日期" mode="date" format="YYYY-MM-DD">
          <List.Item arrow="horizontal">日期</List.Item>
        </DatePicker>
      </Section>
      <Section title="Form">
        <Form ref={form} initialValues={{ kind: ['单位'] }}>
          <Form.Fields fields={fields} />
        </Form>
        <Button type="primary" onPress={submit}>
          提交
        </Button>
        <Button onPress={() => form.current?.resetFields()}>重置</Button>
        <Report>已提交：{values}</Report>
      </Section>
      <Section title="Form 标签在上，两列">
        <Form labelAlign="top" columnNum={2}>
          <Form.Fields
            fields={[
              { name: 'least', label: '最低价', fieldProps: { placeholder: '0' } },
              { name: 'most', label: '最高价', fieldProps: { placeholder: '不限' } },
            ]}
          />
        </Form>
      </Section>
    </>
  )
}

const fields: FormFieldDescriptor[] = [
  { name: 'name', label: '联系人', required: true },
  {
    name: 'phone',
    label: '手机号',
    rules: [{ pattern: /^1\d{10}$/, message: '请输入正确的手机号' }],
    fieldProps: { keyboardType: 'phone-pad', maxLength: 11 },
  },
  {
    name: 'kind',
    label: '抬头类型',
    element: Picker,
    fieldProps: { data: ['个人', '单位'] },
    listItemProps: { arrow: 'horizontal' },
  },
  {
    name: 'day',
    label: '送货日期',
    element: DatePicker,
    fieldProps: { mode: 'date', format: 'YYYY-MM-DD', minDate: new Date() },
    listItemProps: { arrow: 'horizontal' },
  },
  { name: 'isUrgent', label: '加急', element: Switch },
  { name: 'remark', label: '备注', fieldProps: { inline: false, rows: 3, count: 100 } },
]

const categories = [
  {
    label: '瓷砖',
    value: 1,
    children: [
      { label: '地砖', value: 11 },
      { label: '墙砖', value: 12 },
    ],
  },
  { label: '水泥', value: 2, children: [{ label: '袋装', value: 21 }] },
]
