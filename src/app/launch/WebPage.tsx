import { ForeignPage } from '@/shared/page/ForeignPage'
import { useParams } from '@/shared/page/useParams'

export default function WebPage() {
  return <ForeignPage {...useParams('WebPage')} />
}
