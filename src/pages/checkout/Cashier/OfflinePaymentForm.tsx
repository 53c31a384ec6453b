import { type ReactNode, type Ref, useState } from 'react'
import { View } from 'react-native'
import { Form, type FormHandle } from '@/kit/Form/Form'
import type { FormFieldDescriptor } from '@/kit/Form/FormField'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { FieldRow } from '@/shared/cards/FieldRow'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { Icon } from '@/shared/pictures/Icon'
import { orderStyles } from '../orderStyles'
import type { CashierData, OfflinePayment } from '../service'
import { VoucherField } from './VoucherField'

type Props = {
  ref: Ref<FormHandle>
  sellerBankAccount: CashierData['sellerBankAccount']
  /** Whose name and number stand in the form at first. */
  buyer?: { contactName?: string; contactPhone?: string }
}

/** For an order that is paid outside of the mall: where the money goes, and by whom and how it was sent. */
export function OfflinePaymentForm({ ref, sellerBankAccount: payee = {}, buyer = {} }: Props) {
  return (
    <>
      <Section title="收款方信息">
        <FieldRow label="开户银行" value={payee.bankName || '-'} />
        <FieldRow label="开户银行支行" value={payee.branchBankName || '-'} />
        <FieldRow label="银行账号" value={payee.bankAccount || '-'} />
        <FieldRow label="开户名称" value={payee.accountName || '-'} />
      </Section>
      <Section title="付款方信息">
        <Form
          ref={ref}
          initialValues={{ contactName: buyer.contactName, contactPhone: buyer.contactPhone }}
          listBodyStyle={styles.form}
        >
          <Form.Fields fields={fields} />
        </Form>
      </Section>
    </>
  )
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={[orderStyles.section, styles.section]}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
)

const field = (name: keyof OfflinePayment, label: string, message: string, more?: FormFieldDescriptor): FormFieldDescriptor => ({
  name,
  label,
  labelTextStyle: orderStyles.label,
  rules: [{ required: true, message }],
  fieldProps: { placeholder: '请输入' },
  ...more,
})

const fields = [
  field('payWays', '付款方式', '请选择付款方式', { element: PayWaySelect, fieldProps: {} }),
  field('contactName', '付款方联系人', '请输入付款方联系人'),
  field('contactPhone', '付款方联系电话', '请输入付款方联系电话', {
    fieldProps: { placeholder: '请输入', keyboardType: 'phone-pad' },
  }),
  field('payerAttachment', '付款凭证', '请上传付款凭证', {
    element: VoucherField,
    fieldProps: {},
    listItemProps: { multipleLine: true, align: 'top' },
  }),
]

const payWays: { value: OfflinePayment['payWays']; label: string }[] = [
  { value: 'ALIPAY', label: '支付宝' },
  { value: 'WECHATPAY', label: '微信' },
  { value: 'BANK_CARD', label: '银行卡' },
]

function PayWaySelect({
  value,
  onChange,
}: {
  value?: OfflinePayment['payWays']
  onChange: (way: OfflinePayment['payWays']) => void
}) {
  const [isOpen, setOpen] = useState(false)
  const chosen = payWays.find(way => way.value === value)
  return (
    <>
      <Pressable label={`付款方式：${chosen?.label ?? '请选择'}`} style={styles.select} onPress={() => setOpen(true)}>
        <Text style={[styles.value, !chosen && styles.hint]}>{chosen?.label ?? '请选择'}</Text>
        <Icon type="right" size="xxs" />
      </Pressable>
      <RadioSelectModal
        visible={isOpen}
        title="选择付款方式"
        data={payWays}
        value={value}
        onChange={onChange}
        onClose={() => setOpen(false)}
      />
    </>
  )
}

const styles = createStyle({
  section: { paddingBottom: 6 },
  title: { paddingVertical: 8, fontSize: 14, lineHeight: 20, fontWeight: '600', color: '#222' },
  form: { paddingHorizontal: 0 },
  select: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4, minWidth: 88, minHeight: 32 },
  value: { fontSize: 14, lineHeight: 20, color: '#222222' },
  hint: { color: '#bbb' },
})
