import { useRef, useState } from 'react'
import { Button } from '@/kit/Button'
import { DatePicker } from '@/kit/DatePicker'
import { Form, type FormHandle } from '@/kit/Form'
import { FormField } from '@/kit/FormField'
import { InputItem } from '@/kit/InputItem'
import { List } from '@/kit/List'
import { Picker } from '@/kit/Picker'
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
        <InputItem inline={false} rows={3} count={50}>
          留言
        </InputItem>
      </Section>
      <Section title="Picker">
        <Picker title="选择门店" data={['城南店', '城北店', '城西店']}>
          <List.Item arrow="horizontal">门店</List.Item>
        </Picker>
        <DatePicker title="选择日期" mode="date" format="YYYY-MM-DD">
          <List.Item arrow="horizontal">日期</List.Item>
        </DatePicker>
      </Section>
      <Section title="Form">
        <Form ref={form}>
          <FormField name="name" label="联系人" required />
          <FormField name="phone" label="手机号" />
        </Form>
        <Button type="primary" onPress={submit}>
          提交
        </Button>
        <Report>已提交：{values}</Report>
      </Section>
    </>
  )
}
