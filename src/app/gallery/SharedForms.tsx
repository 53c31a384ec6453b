import { useState } from 'react'
import type { UploadedFile } from '@/shared/files/uploadImage'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import type { RegionAddress } from '@/vocabulary/addresses'
import { Report, Section } from './Section'

type Application = {
  name: string
  kind: 'PERSON' | 'COMPANY'
  taxNo?: string
  categories?: readonly number[]
  amount?: number
  day?: number
  region?: Partial<RegionAddress>
  isOpen?: boolean
  remark?: string
  pictures?: readonly UploadedFile[]
  mobile?: string
  captcha?: string
  smsCode?: string
}

const entries: Entry<Application>[] = [
  { name: 'name', label: '名称', missing: true, wrong: name => name.length > 10 && '名称最多10个字' },
  {
    name: 'kind',
    label: '抬头类型',
    kind: 'choice',
    options: [
      { value: 'PERSON', label: '个人' },
      { value: 'COMPANY', label: '单位' },
    ],
    missing: true,
  },
  { name: 'taxNo', label: '税号', missing: true, note: '选择单位时才有', when: ({ kind }) => kind === 'COMPANY' },
  {
    name: 'categories',
    label: '经营类目',
    kind: 'choices',
    searchHint: '请输入类目名称',
    options: async () => ['瓷砖', '板材', '涂料', '水泥', '管材'].map((label, index) => ({ label, value: index + 1 })),
  },
  { title: '更多信息' },
  { label: '状态', value: '未提交' },
  { name: 'amount', label: '申请额度', kind: 'number', unit: '元' },
  { name: 'day', label: '有效期', kind: 'day', first: new Date() },
  { name: 'region', label: '地区', kind: 'region', level: 3 },
  { name: 'isOpen', label: '公开', kind: 'switch' },
  { name: 'remark', label: '原因', kind: 'lines', most: 100 },
  { name: 'pictures', label: '凭证', kind: 'pictures', as: 'files', most: 3, limit: 5 },
  { title: '短信验证' },
  { name: 'mobile', hint: '手机号', kind: 'phone' },
  { name: 'captcha', hint: '图形验证码', kind: 'captcha' },
  { name: 'smsCode', hint: '短信验证码', kind: 'smsCode', send: async () => true },
]

export function SharedForms() {
  const [sent, setSent] = useState('无')
  return (
    <Section onPage title="RecordForm" use="页面的表单，一张表就是一页。EntryForm 只有其中的各行，放在还有别的内容的页面里。">
      <RecordForm
        errors="beside"
        entries={entries}
        submitText="提交"
        onSubmit={application => setSent(JSON.stringify(application))}
      />
      <Report>已提交：{sent}</Report>
    </Section>
  )
}
