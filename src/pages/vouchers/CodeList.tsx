import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { TradeOrder } from '@/pages/orders/service'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import type { VoucherCode } from '@/vocabulary/orderLines'
import { codesOf } from './codes'
import { useVoucherOrder } from './useVoucherOrder'

type Props = {
  title: string
  heading: string
  nothing: string
  keep?: (code: VoucherCode) => boolean
  renderCode: (code: VoucherCode, number: number) => ReactNode
}

/** The voucher codes of an order on one card. */
export function CodeList({ title, heading, nothing, keep = () => true, renderCode }: Props) {
  const order = useVoucherOrder()
  const renderContent = (record: TradeOrder) => {
    const codes = codesOf(record).filter(keep)
    return (
      <ScrollView contentContainerStyle={styles.content}>
        <Text style={styles.heading}>{heading}</Text>
        <View style={styles.card}>
          {codes.length ? (
            codes.map((code, index) => (
              <View key={code.id ?? index} style={index > 0 && styles.line}>
                {renderCode(code, index + 1)}
              </View>
            ))
          ) : (
            <Notice text={nothing} />
          )}
        </View>
      </ScrollView>
    )
  }
  return (
    <PageWrapper title={title}>
      <Answer of={order} emptyLabel={nothing}>
        {renderContent}
      </Answer>
    </PageWrapper>
  )
}

const styles = createStyle({
  content: { padding: 12 },
  heading: { ...texts.strong, marginBottom: 8 },
  card: { paddingHorizontal: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  line: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
})
