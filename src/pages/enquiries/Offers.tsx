import { Fragment, type ReactNode } from 'react'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { fieldsOf, type Row } from '@/shared/cards/Card'
import { FieldRow } from '@/shared/cards/FieldRow'
import { formatDate } from '@/vocabulary/dates'
import { priceFormat } from '@/vocabulary/formatPrice'
import type { Bid } from './service'

type Props<Offer> = {
  offers?: readonly Offer[]
  rows: readonly Row<Offer>[]
  /** Label for the time of an offer. */
  madeAt: string
  /** Status of an offer. */
  state?: (offer: Offer) => ReactNode
}

/** Lists offers on one card, each below the time when it was made. */
export const Offers = <Offer extends { createdAt?: number }>({ offers = [], rows, madeAt, state }: Props<Offer>) => (
  <View>
    {offers.map((offer, index) => (
      <View key={index}>
        {index > 0 && <View style={styles.line} />}
        <View style={styles.head}>
          <Text style={styles.moment}>{`${madeAt}  ${formatDate(offer.createdAt)}`}</Text>
          {state?.(offer)}
        </View>
        {fieldsOf(rows, offer).map(({ render, ...field }, position) => (
          <Fragment key={position}>{render ?? <FieldRow {...field} />}</Fragment>
        ))}
      </View>
    ))}
    {!offers.length && <Text style={styles.none}>暂无报价</Text>}
  </View>
)

export const bidRows: Row<Bid>[] = [
  { label: '报价人', value: ({ entity }) => entity?.entityName },
  { label: '单价', value: ({ amt }) => priceFormat(amt) },
  { label: '数量', value: ({ qty }) => qty || '-' },
  { label: '有效数量', value: ({ actualQty }) => actualQty || '-' },
]

const styles = createStyle({
  line: { marginVertical: 8, borderTopWidth: 1, borderStyle: 'dashed', borderColor: '$colorBorder' },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 8, paddingVertical: 6 },
  moment: texts.body,
  none: { ...texts.note, paddingVertical: 12, textAlign: 'center' },
})
