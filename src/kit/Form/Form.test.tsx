import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'
import { Text } from 'react-native'
import { Portal } from '@/kit/layers/Portal'
import { Picker } from '@/kit/Picker/Picker'
import { Form, type FormHandle } from './Form'

const form = createRef<FormHandle>()
const submit = async (names?: string[]) => {
  let answer: Awaited<ReturnType<FormHandle['submitFields']>> | undefined
  await act(async () => {
    answer = await form.current?.submitFields(names)
  })
  return answer
}
const type = (label: string, text: string) => act(async () => fireEvent.changeText(screen.getByLabelText(label), text))

test('submits the filled fields, and shows the first error first', async () => {
  const rules = [{ pattern: /^1\d{10}$/, message: '手机号格式不正确' }]
  render(
    <Portal.Host>
      <Form ref={form} initialValues={{ count: 0 }}>
        <Form.Fields
          fields={[
            { name: 'mobile', label: '手机号', rules, required: true },
            { name: 'spare', label: '备用手机号', rules },
            { name: 'count', label: '件数' },
            { name: 'hidden', label: '编号', hide: true, initialValue: 'A1' },
            { label: '说明', fieldProps: { value: '只读' } },
          ]}
        />
      </Form>
    </Portal.Host>,
  )
  expect(await submit()).toHaveProperty('error')
  expect(screen.getByText('请填写手机号')).toBeTruthy()

  await type('手机号', '13800138000')
  await type('说明', '没有名字的一行')
  expect(await submit()).toEqual({ values: { mobile: '13800138000', count: 0, hidden: 'A1' } })
  expect(await submit(['mobile'])).toEqual({ values: { mobile: '13800138000' } })

  await act(async () => form.current?.resetFields())
  expect(screen.getByLabelText('手机号').props.value).toBe('')
})

test('typing re-renders only one field', async () => {
  const draws = { a: 0, b: 0 }
  const counting = (name: keyof typeof draws) =>
    function Counting() {
      draws[name]++
      return <Text>{name}</Text>
    }
  const [A, B] = [counting('a'), counting('b')]
  render(
    <Form>
      <Form.Field name="text" label="文字" />
      <Form.Field name="a" element={A} />
      <Form.Field name="b" element={B} />
    </Form>,
  )
  const before = { ...draws }
  await type('文字', '一')
  expect(draws).toEqual(before)
})

test('a picker row shows the choice and passes it to the form', async () => {
  const data = [
    { label: '个人', value: 1 },
    { label: '单位', value: 2 },
  ]
  render(
    <Portal.Host>
      <Form ref={form}>
        <Form.Field name="kind" label="发票类型" required element={Picker} fieldProps={{ data, placeholder: '请选择类型' }} />
      </Form>
    </Portal.Host>,
  )
  fireEvent.press(screen.getByText('请选择类型'))
  fireEvent.scroll(screen.getByTestId('wheel'), { nativeEvent: { contentOffset: { x: 0, y: 44 } } })
  await act(async () => fireEvent.press(screen.getByText('确定')))
  expect(await submit()).toEqual({ values: { kind: [2] } })
  await act(async () => form.current?.resetFields())
  expect(screen.getByText('请选择类型')).toBeTruthy()
})
