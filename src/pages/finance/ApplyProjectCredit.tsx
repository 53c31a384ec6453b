import { useParams } from '@/shared/page/useParams'
import { CreditForm } from './CreditForm'

export default function ApplyProjectCredit() {
  const { fromId, contractCode } = useParams('ApplyProjectCredit')
  return (
    <CreditForm
      creditType="PROJECT"
      title="申请工程授信"
      aboveLimit="申请额度不能超"
      mostWords={300}
      known={{ authorizationFromId: Number(fromId) || undefined, limitedUsed: true, relatedOrderNo: contractCode }}
    />
  )
}
