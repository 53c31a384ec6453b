import { useIntl } from '@/core/intl'
import { Requests } from './AfterSales'

export default function SearchAfterSales() {
  const { formatMessage } = useIntl()
  return (
    <Requests title={formatMessage({ id: 'trade.afterSales.afterSaleApplySearchResult', defaultMessage: '售后申请搜索结果' })} />
  )
}
