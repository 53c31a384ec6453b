import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { AmountHeader } from '@/shared/cards/AmountHeader'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { FormatFee } from '@/shared/prices/FormatFee'
import { ACCOUNT_VIEW_FLOW_NAME, ACCOUNT_VIEW_FLOW_STATE } from '@/vocabulary/accountTurnover'
import { formatDate } from '@/vocabulary/dates'
import { formatPrice, thousandFormat } from '@/vocabulary/formatPrice'
import { type AccountTurnover, getAssetsAccountViewFlow } from './service'

const message = messagesUnder('user.userCenter')

/** Transactions of an account. Designed pages and links open it, and pass the totals. */
export default function ViewFlow() {
  const { formatMessage } = useIntl()
  const { isAssetsAccount, assetsAccountId, creditAccountId, ...sums } = useParams('ViewFlow')
  const accountId = isAssetsAccount ? assetsAccountId : creditAccountId
  const { title, totals } = isAssetsAccount
    ? {
        title: { id: 'user.home.assetsAccount.viewFlow', defaultMessage: '资产账户流水' },
        totals: [
          { label: message('totalAmount', '总额'), value: sums.totalAmt },
          { label: message('avail', '可用余额'), value: sums.availableAmt },
          { label: message('accountFrozen', '冻结金额'), value: sums.frozenAmt },
        ],
      }
    : {
        title: { id: 'user.home.creditAccount.viewFlow', defaultMessage: '信用账户流水' },
        totals: [
          { label: message('fixAsserts', '固定额度'), value: sums.creditAccount },
          { label: message('availableCredit', '可用额度'), value: sums.creditAvailableAmt },
        ],
      }
  return (
    <PageWrapper title={formatMessage(title)}>
      <AmountHeader
        look="flow"
        tiles={totals.map(({ label, value }) => ({ label: formatMessage(label), value: thousandFormat(value) || 0 }))}
      />
      <PagedList
        getData={getAssetsAccountViewFlow}
        query={{ accountId: accountId ?? '' }}
        emptyLabel={formatMessage({ id: 'distribution.rankList.noData', defaultMessage: '暂无数据' })}
        endText={formatMessage({ id: 'distribution.order.inTheEnd', defaultMessage: '到底了' })}
        renderItem={turnover => <Turnover turnover={turnover} />}
      />
    </PageWrapper>
  )
}

function Turnover({ turnover }: { turnover: AccountTurnover }) {
  const { formatMessage } = useIntl()
  const { sourceBizActivityDict: activity = '', sourceCode = '', changeAmt, balanceAmt, createdAt } = turnover
  const sign = ACCOUNT_VIEW_FLOW_STATE[activity] ?? ''
  const color = sign === '-' ? '#34B37E' : '#CC342C'
  const balance = formatPrice({ price: balanceAmt?.value }) || '0.00'
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text style={styles.name}>{`${ACCOUNT_VIEW_FLOW_NAME[activity] ?? ''}${sourceCode}`}</Text>
        <Text style={{ color }}>
          {sign}
          <FormatFee fee={changeAmt?.value || '0.00'} size={16} color={color} />
        </Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.note}>{formatDate(createdAt)}</Text>
        <Text style={styles.note}>
          {formatMessage(
            { id: 'trade.pay.accountBalance', defaultMessage: '余额￥{accountBalance}' },
            { accountBalance: String(balance) },
          )}
        </Text>
      </View>
    </View>
  )
}

const styles = createStyle({
  row: { gap: 4, marginTop: 8, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 8 },
  name: { ...texts.body, flex: 1 },
  note: texts.note,
})
