import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native'
import { commonData, refresh, serializePageEntries } from '@/core/commonData'
import { Portal } from '@/kit/layers/Portal'
import { type Entry, RecordForm } from './RecordForm'
import { useDraft } from './useDraft'

type Account = { name: string; phone?: string; limit?: number; kind: 'PERSON' | 'COMPANY'; taxNo?: string; isOpen?: boolean }

const entries: Entry<Account>[] = [
  { name: 'name', label: '名称', missing: true, wrong: name => name.length > 4 && '名称最多4个字' },
  { name: 'phone', label: '电话', kind: 'phone' },
  { name: 'limit', label: '额度(元)', kind: 'number' },
  { title: '开票信息' },
  {
    name: 'kind',
    label: '类型',
    kind: 'choice',
    missing: '请选择抬头类型',
    options: async () => [
      { value: 'PERSON', label: '个人' },
      { value: 'COMPANY', label: '单位' },
    ],
  },
  { name: 'taxNo', label: '税号', missing: true, when: ({ kind }) => kind === 'COMPANY' },
  { name: 'isOpen', label: '公开', kind: 'switch' },
]

test("shows validation errors, and submits valid values in the record's format", async () => {
  const onSubmit = jest.fn()
  render(
    <Portal.Host>
      <RecordForm errors="beside" entries={entries} initialValues={{ phone: '138' }} submitText="保存" onSubmit={onSubmit} />
    </Portal.Host>,
  )
  const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
  const save = async () => {
    fireEvent.press(await screen.findByText('保存'))
    await act(() => new Promise(resolve => setTimeout(resolve, 20)))
  }

  await save()
  expect(screen.getByText('请输入名称')).toBeTruthy()
  type('名称', '  城南建材店')
  type('额度(元)', '1.2.3')
  await save()
  expect(screen.getByText('名称最多4个字')).toBeTruthy()
  expect(screen.getByText('请输入正确的额度')).toBeTruthy()
  type('名称', '  城南店 ')
  type('额度(元)', '１。50')
  type('电话', '')

  expect(screen.queryByLabelText('税号')).toBeNull()
  fireEvent.press(screen.getByLabelText('类型：请选择类型'))
  fireEvent.press(await screen.findByText('单位'))
  await screen.findByLabelText('税号')
  type('税号', '9111')
  await save()
  expect(onSubmit.mock.calls).toEqual([
    [{ name: '城南店', phone: '', limit: 1.5, kind: 'COMPANY', taxNo: '9111', isOpen: false }],
  ])
  fireEvent.press(screen.getByLabelText('类型：单位'))
  fireEvent.press(await screen.findByText('个人'))
  await waitFor(() => expect(screen.queryByLabelText('税号')).toBeNull())
  await save()
  expect(onSubmit.mock.lastCall?.[0]).not.toHaveProperty('taxNo')
})

test('a draft stays in memory and contains no passwords', async () => {
  const login: Entry[] = [
    { name: 'bankAccount', label: '账号' },
    { name: 'password', label: '密码', kind: 'password' },
  ]
  render(<RecordForm entries={login} submitText="保存" onSubmit={jest.fn()} />)
  fireEvent.changeText(screen.getByLabelText('账号'), '6222020200')
  fireEvent.changeText(screen.getByLabelText('密码'), 'mall1234')
  await act(() => new Promise(resolve => setTimeout(resolve, 20)))
  const drafts = Object.values(commonData().drafts ?? {})
  expect(drafts).toMatchObject([{ entered: { bankAccount: '6222020200' } }])
  expect(drafts[0]?.entered).not.toHaveProperty('password')
  expect(serializePageEntries()).not.toContain('6222')
})

test('restores a draft when the user signs in again, even if the form has remounted', async () => {
  const form = <RecordForm needsInput entries={entries} submitText="保存" onSubmit={jest.fn()} />
  await refresh('user', { id: 7 })
  const first = render(form)
  fireEvent.changeText(screen.getByLabelText('名称'), '王建国')
  await refresh('user', {})
  first.unmount()
  render(form).unmount()
  await refresh('user', { id: 7 })
  render(form)
  expect(screen.getByLabelText('名称').props.value).toBe('王建国')
  expect(screen.getByRole('button', { name: '保存' })).toBeEnabled()
})

test('ignores changes to a draft after its page has closed', () => {
  const draft = () => renderHook(() => useDraft<{ isSent: boolean }>('an order'))
  const { result, unmount } = draft()
  unmount()
  act(() => result.current[1]({ isSent: true }))
  expect(draft().result.current[0]).toEqual({})
})
