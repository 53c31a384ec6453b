import { View } from 'react-native'
import { Checkbox } from '@/kit/Checkbox'
import { Dimmable } from '@/kit/Dimmable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice, type Money } from '@/vocabulary/formatPrice'
import { orderStyles } from '../orderStyles'
import type { CounterPayMethod } from '../service'

type Props = {
  methods: CounterPayMethod[]
  isSelectedDeposit: boolean
  /** The amounts do not reflect the latest change yet. */
  isAhead: boolean
  /** Recalculates the amounts. */
  onChange: (isSelectedDeposit: boolean) => Promise<unknown>
}

/** The accounts that pay for the order. The backend selects them; the buyer can only exclude the deposit. */
export function PayMethods({ methods, isSelectedDeposit, isAhead, onChange }: Props) {
  const groups = [...new Set(methods.map(kindOf))]

  return groups.map(kind => (
    <View key={kind} style={orderStyles.section}>
      {methods
        .filter(method => kindOf(method) === kind)
        .map((method, index, group) => {
          const { payWayDict, displayName, usedAmt, childGroupList = [] } = method
          const isDeposit = payWayDict === 'ADVANCE_DEPOSIT'
          const hasAccounts = payWayDict === 'PROMOTION' || payWayDict === 'PROJECT'
          return (
            <View key={`${payWayDict} ${displayName}`}>
              <Checkbox
                checked={isDeposit ? isSelectedDeposit : true}
                disabled={!isDeposit}
                // Read-only methods are selected too, in a paler colour.
                checkedColor={isDeposit ? undefined : '#E9A0A4'}
                label={displayName}
                onChange={onChange}
                style={[styles.method, index < group.length - 1 && !childGroupList.length && orderStyles.line]}
              >
                <View style={styles.title}>
                  <Text style={styles.name}>{displayName}</Text>
                  {payWayDict === 'BUSINESS' && method.isUsedGreat && <Text style={styles.tag}>宏余额</Text>}
                  {!hasAccounts && <Used amount={usedAmt} isAhead={isAhead} />}
                </View>
              </Checkbox>
              {hasAccounts && childGroupList.length > 0 && (
                <View style={styles.accounts}>
                  {childGroupList.map(({ accountCode, displayName, usedAmt }, at) => (
                    <View
                      key={accountCode}
                      style={[styles.title, styles.account, at < childGroupList.length - 1 && orderStyles.line]}
                    >
                      <Text style={styles.note}>{displayName}</Text>
                      <Used amount={usedAmt} isAhead={isAhead} />
                    </View>
                  ))}
                </View>
              )}
            </View>
          )
        })}
    </View>
  ))
}

const Used = ({ amount, isAhead }: { amount: Money; isAhead: boolean }) => (
  <Dimmable isDimmed={isAhead} style={styles.used}>
    <Text style={styles.note}>本次使用：</Text>
    <FormatFee fee={formatPrice({ price: amount?.value })} size={12} color={themes.$darkGray} />
  </Dimmable>
)

/** Methods of one kind share a card. */
const kindOf = ({ payWayDict }: CounterPayMethod) => kinds[payWayDict] ?? 'other'
const kinds: { [Way in CounterPayMethod['payWayDict']]?: string } = {
  BUSINESS: 'credit',
  PROMOTION: 'credit',
  PROJECT: 'credit',
  ADVANCE_DEPOSIT: 'deposit',
  ADVANCE_NORMAL: 'deposit',
}

const styles = createStyle({
  method: { minHeight: 48 },
  title: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', alignContent: 'center', columnGap: 6 },
  account: { flex: 0, minHeight: 48 },
  name: texts.body,
  tag: {
    paddingHorizontal: 4,
    borderRadius: '$radius_sm',
    overflow: 'hidden',
    fontSize: 14,
    lineHeight: 20,
    color: '#FEAB00',
    backgroundColor: '#FEF6E5',
  },
  note: texts.note,
  used: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
  accounts: { marginLeft: 15, marginBottom: 12, paddingHorizontal: 12, borderRadius: 4, backgroundColor: '#F0F0F0' },
})
