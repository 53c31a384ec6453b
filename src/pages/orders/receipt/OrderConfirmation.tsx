import { ScrollView } from 'react-native'
import { defineMessage, type MessageDescriptor, useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { ListSkeleton } from '@/shared/lists/ListSkeleton'
import { OrderCard } from '@/shared/orders/OrderCard'
import { OrderLine } from '@/shared/orders/OrderLine'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { useOrderActions } from '../actions/useOrderActions'
import { getPackages } from '../packages'

/** The packages of an order, which the buyer confirms one by one. */
export default function OrderConfirmation() {
  const { formatMessage } = useIntl()
  const { orderId = '' } = useParams('OrderConfirm')
  const packages = useRecord({
    getData: getPackages,
    args: { id: orderId },
    enabled: !!orderId,
    isOnShow: true,
  })
  const actions = useOrderActions(packages.refresh)
  const word = formatMessage({ id: 'order.logistics.package', defaultMessage: '包裹' })
  return (
    <PageWrapper title={formatMessage({ id: 'trade.afterSales.confirmReceipt', defaultMessage: '确认收货' })}>
      <Answer
        of={packages}
        skeleton={<ListSkeleton hasPictures onPage />}
        emptyLabel={formatMessage({ id: 'trade.order.noPackageInformation', defaultMessage: '暂无包裹信息~' })}
      >
        {all => (
          <ScrollView contentContainerStyle={styles.list}>
            {all.map(({ id, fulfillmentProgressStatus = '', fulfillmentProgressLineList = [], operationList = [] }, index) => (
              <OrderCard
                key={id}
                title={word + (index + 1)}
                state={formatMessage(PKG_STATUS_MAP[fulfillmentProgressStatus] ?? unknown)}
                actions={actions.of({ id: orderId }, operationList)}
              >
                {fulfillmentProgressLineList.map(
                  ({ tradeOrderLine: line, actualExecuteQty }) =>
                    line && <OrderLine key={line.id} line={{ ...line, pkgQty: actualExecuteQty }} />,
                )}
              </OrderCard>
            ))}
          </ScrollView>
        )}
      </Answer>
      {actions.dialogs}
    </PageWrapper>
  )
}

const PKG_STATUS_MAP: Record<string, MessageDescriptor> = {
  SEND_DELIVERY: defineMessage({ id: 'common.helper.orderToReceive', defaultMessage: '待收货' }),
  SIGN_IN: defineMessage({ id: 'common.helper.orderCompleted', defaultMessage: '已完成' }),
  CANCEL: defineMessage({ id: 'common.helper.orderCancel', defaultMessage: '已取消' }),
}
const unknown = defineMessage({ id: 'common.helper.orderUnknownStatus', defaultMessage: '未知状态' })

const styles = createStyle({ list: { paddingHorizontal: 12, paddingBottom: 12 } })
