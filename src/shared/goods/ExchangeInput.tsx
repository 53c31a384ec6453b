import { useState } from 'react'
import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { request } from '@/core/request'
import { Button } from '@/kit/Button'
import { Input } from '@/kit/Input/Input'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { latinCode } from '@/shared/forms/keyboards'

type Props = {
  /** What the code is redeemed for. */
  type?: 'coupon' | 'card'
  /** The length of a code. */
  maxLength?: number
  /** Receives a function that sends the code, so that the parent decides when to call it. */
  onExchange: (exchange: () => Promise<unknown>) => void
}

/** Redeems a coupon code or binds a gift card. */
export function ExchangeInput({ type = 'coupon', maxLength = 16, onExchange }: Props) {
  const { formatMessage } = useIntl()
  const [code, setCode] = useState('')
  const { placeholder, button, missing, wrong, path } = kinds[type]

  const submit = () => {
    // Users may type codes in groups.
    const { length } = code.replace(/\s/g, '')
    if (!length) return Toast.info(formatMessage(missing), 2)
    if (length !== maxLength) return Toast.info(formatMessage(wrong, { maxLength }), 2)
    onExchange(() => request(path, { method: 'POST', data: { resourceCode: code } }))
  }
  return (
    <View style={styles.row}>
      <Input
        placeholder={formatMessage(placeholder)}
        alignment="left"
        {...latinCode}
        maxLength={maxLength * 2}
        value={code}
        onChange={setCode}
        onSubmitEditing={submit}
        style={styles.field}
        inputStyle={styles.input}
      />
      <Button type="primary" rank="card" onPress={submit}>
        {formatMessage(button)}
      </Button>
    </View>
  )
}

const text = messagesUnder('common.exchangeInput')
const kinds = {
  coupon: {
    path: '/api/promotion/userCoupon/exchange',
    placeholder: text('couponPlaceholder', '请输入优惠券兑换码'),
    button: text('exchange', '兑换'),
    missing: text('couponEmpty', '请输入优惠券兑换码'),
    wrong: text('couponError', '请输入长度为{maxLength}的兑换码'),
  },
  card: {
    path: '/api/promotion/user/card/exchange',
    placeholder: text('cardPlaceholder', '请输入卡密绑定礼品卡'),
    button: text('bind', '绑定'),
    missing: text('cardEmpty', '请输入卡密绑定礼品卡'),
    wrong: text('cardError', '请输入长度为{maxLength}的绑定码'),
  },
}

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  field: {
    flex: 1,
    height: 32,
    paddingVertical: 0,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: '$colorBorder',
    backgroundColor: '$white',
  },
  input: { height: 30, fontSize: 13, color: '$colorText' },
})
