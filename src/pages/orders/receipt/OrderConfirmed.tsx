import { ScrollView, View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { RecommendItems } from '@/storefront/goods/RecommendItems'
import { generateOperationList } from '../orderOperations'
import { getOrderDetail } from '../service'

const message = messagesUnder('trade.order')

/** Shown after the buyer has confirmed receipt. */
export default function OrderConfirmed() {
  const { formatMessage } = useIntl()
  const { orderId = '', olids = '' } = useParams('OrderConfirmed')
  const order = useRecord({ getData: getOrderDetail, args: orderId, enabled: !!orderId })
  const canReview = !!olids && !!order.data && generateOperationList(order.data).some(({ operation }) => operation === 'comment')
  return (
    <PageWrapper title={formatMessage(message('confirmed', '确认收货'))}>
      <ScrollView>
        <Wrapper start="#14A77C" end="#60EEB3" style={styles.banner}>
          <View style={styles.row}>
            <Icon type="finish" size="sm" color={themes.$white} />
            <Text style={styles.title}>{formatMessage(message('confirmReceivedSuccess', '收货成功'))}</Text>
          </View>
          <Text style={styles.tip}>{formatMessage(message('evaluateShoppingExperience', '去评价一下本次的购物体验吧～'))}</Text>
          <View style={styles.row}>
            <Button
              type="ghost"
              rank="card"
              style={styles.button}
              textStyle={styles.white}
              onPress={() => NavigationService.navigate('Home')}
            >
              {formatMessage({ id: 'trade.payResult.backToHome', defaultMessage: '继续购物' })}
            </Button>
            {canReview && (
              <Button
                type="ghost"
                rank="card"
                style={styles.button}
                textStyle={styles.white}
                onPress={() => NavigationService.navigate('CreateComment', { orderId, orderLineIds: olids })}
              >
                {formatMessage(message('immediateEvaluation', '立即评价'))}
              </Button>
            )}
          </View>
        </Wrapper>
        <RecommendItems pageType="payResult" wrapStyle={styles.goods} />
      </ScrollView>
    </PageWrapper>
  )
}

const styles = createStyle({
  banner: { height: 152, alignItems: 'center', justifyContent: 'center', gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: '$white' },
  tip: { fontSize: 12, lineHeight: 18, color: '$white' },
  button: { borderColor: '$white' },
  white: { color: '$white' },
  goods: { marginTop: 25, paddingHorizontal: 12, paddingBottom: 12 },
})
