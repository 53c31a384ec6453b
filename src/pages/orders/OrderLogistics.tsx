import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useIntl } from '@/core/intl'
import type { Id } from '@/core/pages'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Card } from '@/shared/cards/Card'
import { TimeLine } from '@/shared/cards/TimeLine'
import { ValueAction } from '@/shared/cards/ValueAction'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { OrderLine, openGoods, warehouseText } from '@/shared/orders/OrderLine'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import { getPackages, getPackagesBySid, type OrderPackage } from './packages'

/** Tracks the packages of an order, or of one shipment. */
export default function OrderLogistics() {
  const { formatMessage } = useIntl()
  const { orderId, tradeType, sid } = useParams('OrderLogistics')
  const packages = useRecord({
    getData: ({ sid, ...order }: { id?: Id; tradeType?: string; sid?: Id }) => (sid ? getPackagesBySid(sid) : getPackages(order)),
    args: { id: orderId, tradeType, sid },
    enabled: !!(sid || orderId),
  })
  const [current, setCurrent] = useState('0')
  const all = packages.data ?? []
  const shown = all[Number(current)]
  const word = formatMessage({ id: 'order.logistics.package', defaultMessage: '包裹' })

  return (
    <PageWrapper title={formatMessage({ id: 'order.logistics.logisticsDetail', defaultMessage: '物流详情' })}>
      {all.length > 1 && (
        <KeyTabs
          tabs={all.map((_, index) => ({ key: String(index), title: `${word}${index + 1}` }))}
          value={current}
          onChange={setCurrent}
        />
      )}
      <Answer
        of={packages}
        emptyLabel={formatMessage({ id: 'order.logistics.cantFindLogisticsInfo', defaultMessage: '抱歉，找不到物流信息~' })}
      >
        {() => <ScrollView contentContainerStyle={styles.content}>{shown && <Package content={shown} />}</ScrollView>}
      </Answer>
    </PageWrapper>
  )
}

function Package({ content }: { content: OrderPackage }) {
  const { formatMessage } = useIntl()
  const { shop, serviceCode, fulfillmentServiceProvider, fulfillmentProgressLineList = [], logisticsList = [] } = content
  const nothing = formatMessage({ id: 'trade.logistics.noRecord', defaultMessage: '未查询到物流信息' })
  const cancelled = formatMessage({ id: 'trade.order.canceledBySeller', defaultMessage: '该商品已被卖家取消' })
  const events = logisticsList.length ? logisticsList : [{ context: nothing, ftime: formatDate(Date.now()), signForStatus: '' }]
  const timeLine = (
    <TimeLine>
      {events.map(({ signForStatus, context, ftime }, index) => (
        <TimeLine.Item
          key={index}
          current={index === 0}
          name={signForStatus && <Text style={[styles.status, index > 0 && styles.past]}>{signForStatus}</Text>}
          content={context}
          operation={<Text style={styles.time}>{ftime}</Text>}
          leftSideStyle={styles.noSide}
        />
      ))}
    </TimeLine>
  )
  return (
    <>
      <View style={styles.lines}>
        {fulfillmentProgressLineList.map(
          ({ tradeOrderLine: line, actualExecuteQty }) =>
            line && (
              <OrderLine
                key={line.id}
                line={{ ...line, tradeQty: actualExecuteQty }}
                tags={[['CANCELLED', 'CANCEL_ALL'].includes(line.status ?? '') && cancelled]}
                notes={[warehouseText(line)]}
                onPress={() => openGoods(line, shop?.id)}
              />
            ),
        )}
      </View>
      {!!serviceCode && (
        <Card
          showLine={false}
          fields={[
            {
              label: formatMessage({ id: 'common.expressCompany.company', defaultMessage: '物流公司' }),
              value: fulfillmentServiceProvider?.entityName,
            },
            {
              label: formatMessage({ id: 'common.expressCompany.trackingCode', defaultMessage: '物流单号' }),
              value: <ValueAction value={serviceCode} />,
            },
          ]}
        />
      )}
      <Card
        title={formatMessage({ id: 'trade.logistics.tracking', defaultMessage: '物流跟踪' })}
        fields={[{ render: timeLine }]}
      />
    </>
  )
}

const styles = createStyle({
  content: { paddingBottom: 12 },
  lines: {
    marginTop: 8,
    marginHorizontal: 12,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  status: texts.title,
  past: { color: '$colorTextAssist' },
  time: { marginTop: 2, fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  noSide: { width: 0, marginRight: 0 },
})
