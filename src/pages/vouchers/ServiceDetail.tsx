import { ScrollView, View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { FieldRow } from '@/shared/cards/FieldRow'
import { RNBarcode } from '@/shared/cards/RNBarcode'
import { ShopDetail } from '@/shared/orders/ShopDetail'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { formatDate } from '@/vocabulary/dates'
import { codesOf } from './codes'
import { useVoucherOrder } from './useVoucherOrder'

const message = messagesUnder('order.service')

/** Where to use a service, and the code to present there. */
export default function ServiceDetail() {
  const { formatMessage } = useIntl()
  const { orderId } = useParams('ServiceDetail')
  const order = useVoucherOrder()
  return (
    <PageWrapper
      title={formatMessage(message('detailTitle', '券码信息'))}
      rightContent={
        <Pressable onPress={() => NavigationService.navigate('VoucherUsage', { orderId })}>
          <Text style={texts.body}>{formatMessage(message('usingRecord', '使用记录'))}</Text>
        </Pressable>
      }
    >
      <Answer
        of={order}
        emptyLabel={formatMessage({ id: 'trade.order.noAvailableVouchers', defaultMessage: '没有可使用的券码...' })}
      >
        {record => {
          const { shop, serviceRemainingTimes = 0, expirationTime } = record
          const codes = codesOf(record)
          const { couponCode = '' } = codes.find(({ usedStatus }) => usedStatus === 'NOT_USED') ?? codes[0] ?? {}
          return (
            <ScrollView>
              {shop && <ShopDetail shop={shop} />}
              <View style={styles.card}>
                {serviceRemainingTimes > 0 && !!couponCode && (
                  <View style={styles.code}>
                    <RNBarcode type="qrcode" value={couponCode} size={200} />
                    <Text style={texts.body}>{couponCode}</Text>
                  </View>
                )}
                <FieldRow
                  label={formatMessage(message('available', '可用次数'))}
                  value={formatMessage(
                    { id: 'trade.order.serviceRemainTimes', defaultMessage: '剩余 {serviceRemainingTimes} 次' },
                    { serviceRemainingTimes },
                  )}
                />
                <FieldRow label={formatMessage(message('expireTime', '有效期至'))} value={formatDate(expirationTime)} />
              </View>
            </ScrollView>
          )
        }}
      </Answer>
    </PageWrapper>
  )
}

const styles = createStyle({
  card: { margin: 12, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  code: { alignItems: 'center', gap: 12, paddingVertical: 24 },
})
