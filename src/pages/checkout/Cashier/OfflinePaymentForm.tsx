import type { Ref } from 'react'
import { ValueAction } from '@/shared/cards/ValueAction'
import { EntryForm, type EntryFormHandle } from '@/shared/forms/EntryForm'
import type { Entry } from '@/shared/forms/RecordForm'
import { useDraft } from '@/shared/forms/useDraft'
import type { CashierData, OfflinePayment } from '../service'

type Props = {
  ref: Ref<EntryFormHandle<OfflinePayment>>
  sellerBankAccount: CashierData['sellerBankAccount']
  /** Prefills the name and the phone number. */
  buyer?: { contactName?: string; contactPhone?: string }
}

/** Form for offline payments: shows the payee's account, and asks for the payer and a receipt. */
export function OfflinePaymentForm({ ref, sellerBankAccount: payee = {}, buyer = {} }: Props) {
  const [draft, updateDraft] = useDraft<OfflinePayment>()
  return (
    <EntryForm
      ref={ref}
      draft={draft}
      onChange={updateDraft}
      initialValues={{ contactName: buyer.contactName, contactPhone: buyer.contactPhone }}
      entries={[
        { title: '收款方信息' },
        { label: '开户银行', value: payee.bankName },
        { label: '开户银行支行', value: payee.branchBankName },
        { label: '银行账号', value: <ValueAction isWhole value={payee.bankAccount} /> },
        { label: '开户名称', value: payee.accountName },
        ...payer,
      ]}
    />
  )
}

const payer: Entry<OfflinePayment>[] = [
  { title: '付款方信息' },
  {
    name: 'payWays',
    label: '付款方式',
    kind: 'choice',
    missing: true,
    options: [
      { value: 'ALIPAY', label: '支付宝' },
      { value: 'WECHATPAY', label: '微信' },
      { value: 'BANK_CARD', label: '银行卡' },
    ],
  },
  { name: 'contactName', label: '付款方联系人', missing: true },
  { name: 'contactPhone', label: '付款方联系电话', input: { keyboardType: 'phone-pad' }, missing: true },
  { name: 'payerAttachment', label: '付款凭证', kind: 'pictures', as: 'attachment', limit: 10, missing: true },
]
