import { ExternalPage } from '@/shared/page/ExternalPage'
import { useParams } from '@/shared/page/useParams'

export default function WebPage() {
  return <ExternalPage {...useParams('WebPage')} />
}
