import { useCommonData } from '@/core/commonData'
import { messagesUnder, useIntl } from '@/core/intl'
import type { Id } from '@/core/pages'
import { requireRoles } from '@/core/session'
import { Toast } from '@/kit/Toast'
import { digits, latinCode, mailAddress, telephone } from '@/shared/forms/keyboards'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { INVOICE_TYPES } from '@/vocabulary/invoices'
import { MOBILE_NUMBER_REG } from '@/vocabulary/patterns'
import { isDistributor } from '@/vocabulary/roles'
import {
  createInvoice,
  createUserInvoice,
  editingInvoice,
  editUserInvoice,
  findAlike,
  getInvoiceList,
  getNotDealerInvoiceList,
  type InvoiceInfo,
} from './service'

/** Form to add or edit an invoice title. Dealers can only edit the address and the bank of their company's record. */
export default function InvoiceCreate() {
  const { formatMessage } = useIntl()
  const { id } = useParams('InvoiceCreate')
  const { role } = useCommonData()
  const isDealer = isDistributor(role)
  const title = useRecord({
    getData: async (titleId?: Id) => {
      if (isDistributor(await requireRoles())) return (await getInvoiceList()) ?? {}
      if (!titleId) return {}
      return (await getNotDealerInvoiceList()).find(known => String(known.id) === String(titleId)) ?? null
    },
    args: id,
  })
  return (
    <PageWrapper title={formatMessage({ id: 'order.create.createNewInvoice', defaultMessage: '新建发票抬头' })}>
      <Answer of={title} emptyLabel="没有找到该发票抬头">
        {record => (isDealer ? <DealerInvoiceForm title={record} /> : <BuyerInvoiceForm title={record} />)}
      </Answer>
    </PageWrapper>
  )
}

type Title = Omit<InvoiceInfo, 'id' | 'invoiceBO' | 'isDefault'>

function BuyerInvoiceForm({ title }: { title: Partial<InvoiceInfo> }) {
  const leave = useLeave()
  const create = useCommit({ name: '新建发票抬头', send: createUserInvoice, find: findAlike, resultPage: '发票管理' })
  const save = async (entered: Title) => {
    if (title.id) await editUserInvoice({ ...title, ...entered, id: title.id })
    else await create(entered)
    Toast.success(title.id ? '编辑成功' : '创建成功')
    leave()
  }
  return <RecordForm entries={buyerEntries} initialValues={title} errors="beside" submitText="提交" onSubmit={save} />
}

const text = messagesUnder('user.invoice')
const isCompany = ({ invoiceTitleTypeDict }: Partial<Title>) => invoiceTitleTypeDict !== 'PERSON'
const isSpecial = ({ invoiceKindDict }: Partial<Title>) => invoiceKindDict === 'SPECIAL_VAT_INVOICE'

const buyerEntries: Entry<Title>[] = [
  { name: 'invoiceKindDict', label: '发票类型', kind: 'choice', options: INVOICE_TYPES, missing: '请输入发票类型' },
  {
    name: 'invoiceTitleTypeDict',
    label: '抬头类型',
    kind: 'choice',
    options: [
      { value: 'PERSON', label: '个人' },
      { value: 'COMPANY', label: '单位' },
    ],
    missing: '请输入抬头类型',
  },
  { name: 'invoiceTitle', label: '发票抬头', missing: true },
  { name: 'taxpayersNum', label: '纳税识别号', input: latinCode, missing: true, when: isCompany },
  { name: 'bankName', label: text('bankOfDeposit', '开户银行'), missing: true, when: isSpecial },
  { name: 'bankAccount', label: text('bankAccountNumber', '银行账号'), input: digits, missing: true, when: isSpecial },
  { name: 'accountName', label: '账户名称', missing: true, when: isSpecial },
  { name: 'email', label: '接收邮箱', hint: '请输入邮箱', input: mailAddress, missing: true },
  { name: 'enterpriseAddress', label: '地址' },
  { name: 'phone', label: '联系方式', input: telephone },
  { name: 'remark', label: '发票备注' },
]

function DealerInvoiceForm({ title }: { title: Partial<InvoiceInfo> }) {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const { id, invoiceTitle } = title
  const save = async (entered: Title) => {
    const changes = { bankName: '', bankAccount: '', ...entered }
    if (id) {
      await editingInvoice({ ...title, ...changes, invoiceTitle, id })
      Toast.info(formatMessage({ id: 'order.create.successfullyEdit', defaultMessage: '编辑成功' }))
    } else {
      await createInvoice({ ...changes, isDefault: false })
      Toast.info(formatMessage({ id: 'order.create.successfullyCreate', defaultMessage: '创建成功' }))
    }
    leave()
  }
  const entries: Entry<Title>[] = [
    { label: text('invoiceHeader', '抬头名称'), value: title.invoiceTitle },
    { label: text('companyIdentificationCode', '公司税号'), value: title.taxpayersNum },
    ...dealerEntries,
  ]
  return <RecordForm entries={entries} initialValues={title} errors="beside" submitText="提交" onSubmit={save} />
}

const dealerEntries: Entry<Title>[] = [
  {
    name: 'enterpriseAddress',
    label: text('registeredAddress', '注册地址'),
    wrong: address => address.length > 50 && text('fillRegisteredAddressCharacters', '注册地址不能超过50个字符'),
  },
  {
    name: 'phone',
    label: text('registeredPhone', '注册电话'),
    input: telephone,
    wrong: phone =>
      !/0\d{2,3}-\d{7,8}(-\d{1,6})?/.test(phone) &&
      !MOBILE_NUMBER_REG.test(phone) && {
        id: 'user.login.pleaseInputTheRightNewPhoneNumber',
        defaultMessage: '请输入正确的注册电话',
      },
  },
  { name: 'bankName', label: text('bankOfDeposit', '开户银行') },
  { name: 'bankAccount', label: text('bankAccountNumber', '银行账号'), input: digits },
]
