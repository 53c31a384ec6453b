import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { useUser } from '@/core/session'
import { Button } from '@/kit/Button'
import { Input } from '@/kit/Input/Input'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { confirm } from '@/shared/dialogs/dialogs'
import { latinCode } from '@/shared/forms/keyboards'
import { useDraft } from '@/shared/forms/useDraft'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Sending } from '@/shared/page/Sending'
import { useIsShown } from '@/shared/page/useLeave'
import { refetchOlderThan } from '@/shared/reading/queryClient'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { exchange } from './service'

const CODE_LENGTH = 16

export default function ExchangeCoupon() {
  const { formatMessage } = useIntl()
  const user = useUser()
  const isShown = useIsShown()
  const [{ code = '' }, updateDraft] = useDraft<{ code: string }>()

  // Repeating a request is safe, since a code works only once.
  const redeem = useCommit({ name: '兑换', send: exchange, resultPage: '我的优惠券', isIdempotent: true })
  const submit = useAction(async () => {
    if (code.length !== CODE_LENGTH) {
      const words = { id: 'member.coupon.exchangeWarn', defaultMessage: '请输入{SpecifiedLength}位兑换码' } as const
      return Toast.info(formatMessage(words, { SpecifiedLength: CODE_LENGTH }))
    }
    const { success, activityId, desc } = (await redeem({ benefitCode: code, ownerId: user?.id })) ?? {}
    if (!success) return
    if (!isShown()) {
      // The user may have returned to the coupons.
      void refetchOlderThan(0)
      const done = { id: 'trade.preorder.couponSelectModal.exchangeSuccessful', defaultMessage: '兑换成功' } as const
      return Toast.success(formatMessage(done))
    }
    const isUsedNow = await confirm(
      formatMessage({ id: 'member.coupon.exchangeSuccess', defaultMessage: '兑换成功, 是否立即使用？' }),
      undefined,
      {
        cancelText: formatMessage({ id: 'member.coupon.cancel', defaultMessage: '取消' }),
        okText: formatMessage({ id: 'member.coupon.use', defaultMessage: '立即使用' }),
      },
    )
    if (isUsedNow) NavigationService.navigate('Search', { activityId, activityDesc: desc })
  })

  return (
    <PageWrapper title={formatMessage({ id: 'member.coupon.exchangeCoupon', defaultMessage: '兑换优惠券' })}>
      <View style={styles.content}>
        <Input
          placeholder={formatMessage({ id: 'common.exchangeInput.couponEmpty', defaultMessage: '请输入优惠券兑换码' })}
          alignment="left"
          {...latinCode}
          maxLength={CODE_LENGTH}
          clear
          value={code}
          onChange={next => updateDraft({ code: next })}
          style={styles.field}
        />
        <Button type="primary" rank="page" disabled={!code.trim()} loading={submit.busy} onPress={() => submit.run()}>
          {formatMessage({ id: 'member.coupon.exchange', defaultMessage: '兑换' })}
        </Button>
      </View>
      <Sending visible={submit.busy} />
    </PageWrapper>
  )
}

const styles = createStyle({
  content: { gap: 32, paddingHorizontal: 12, paddingTop: 8 },
  field: { height: 44, paddingVertical: 0, paddingHorizontal: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
})
