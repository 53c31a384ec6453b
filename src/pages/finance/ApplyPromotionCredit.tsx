import { useParams } from '@/shared/page/useParams'
import { CreditForm } from './CreditForm'

export default function ApplyPromotionCredit() {
  const { fromId, orderAmt } = useParams('ApplyPromotionCredit')
  return (
    <CreditForm
      creditType="PROMOTION"
      title="申请促销授信"
      aboveLimit="申请额度不能超过订单金额"
      mostWords={100}
      known={{
        authorizationFromId: Number(fromId) || undefined,
        limitedUsed: false,
        amount: Number(orderAmt) ? String(orderAmt) : '',
      }}
    />
  )
}
