import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Checkbox } from '@/kit/Checkbox'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice, type Money } from '@/vocabulary/formatPrice'
import { orderStyles } from '../orderStyles'
import type { CounterPayMethod } from '../service'
import { useAsked } from '../useAsked'

type Props = {
  methods: CounterPayMethod[]
  /** As the shown amounts were worked out. */
  isSelectedDeposit: boolean
  /** Has the amounts worked out anew. */
  onChange: (isSelectedDeposit: boolean) => Promise<unknown>
}

/** What the order is paid from. The mall decides it; the buyer only says whether the deposit may be used. */
export function PayMethods({ methods, isSelectedDeposit, onChange }: Props) {
  const [isTicked, tick] = useAsked(isSelectedDeposit, onChange)
  const groups = [...new Set(methods.map(kindOf))]

  return groups.map(kind => (
    <View key={kind} style={orderStyles.section}>
      {methods
        .filter(method => kindOf(method) === kind)
        .map((method, index, group) => {
          const { payWayDict, displayName, usedAmt, childGroupList = [] } = method
          const isDeposit = payWayDict === 'ADVANCE_DEPOSIT'
          const hasAccounts = ['PROMOTION', 'PROJECT'].includes(payWayDict)
          return (
            <View key={`${payWayDict} ${displayName}`}>
              <PaymentLine isLast={index === group.length - 1 || childGroupList.length > 0}>
                <Checkbox
                  checked={isDeposit ? isTicked : true}
                  disabled={!isDeposit}
                  label={displayName}
                  onChange={tick}
                  style={styles.method}
                >
                  <View style={styles.title}>
                    <Text style={styles.name}>{displayName}</Text>
                    {payWayDict === 'BUSINESS' && method.isUsedGreat && <Text style={styles.tag}>宏余额</Text>}
                  </View>
                </Checkbox>
                {!hasAccounts && <Used amount={usedAmt} />}
              </PaymentLine>
              {hasAccounts && childGroupList.length > 0 && (
                <View style={styles.accounts}>
                  {childGroupList.map(({ accountCode, displayName, usedAmt }, at) => (
                    <PaymentLine key={accountCode} isLast={at === childGroupList.length - 1}>
                      <Text style={styles.note}>{displayName}</Text>
                      <Used amount={usedAmt} />
                    </PaymentLine>
                  ))}
                </View>
              )}
            </View>
          )
        })}
    </View>
  ))
}

const PaymentLine = ({ isLast, children }: { isLast: boolean; children: ReactNode }) => (
  <View style={[styles.line, !isLast && orderStyles.line]}>{children}</View>
)

const Used = ({ amount }: { amount: Money }) => (
  <View style={styles.used}>
    <Text style={styles.note}>本次使用：</Text>
    <FormatFee fee={formatPrice({ price: amount?.value })} size={12} color={themes.$darkGray} />
  </View>
)

/** Methods of one kind share a card. */
const kindOf = ({ payWayDict }: CounterPayMethod) => kinds[payWayDict] ?? 'other'
const kinds: Record<string, string> = {
  BUSINESS: 'credit',
  PROMOTION: 'credit',
  PROJECT: 'credit',
  ADVANCE_DEPOSIT: 'deposit',
  ADVANCE_NORMAL: 'deposit',
}

const styles = createStyle({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'space-between',
    gap: 6,
    minHeight: 48,
  },
  method: { flexGrow: 1, minHeight: 32 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  tag: {
    paddingHorizontal: 4,
    borderRadius: '$radius_sm',
    overflow: 'hidden',
    fontSize: 14,
    lineHeight: 20,
    color: '#FEAB00',
    backgroundColor: '#FEF6E5',
  },
  note: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  used: { flexDirection: 'row', alignItems: 'center' },
  accounts: { marginLeft: 15, marginBottom: 12, paddingHorizontal: 12, borderRadius: 4, backgroundColor: '#F0F0F0' },
})
