import maintain from '@/../assets/launch/maintain.png'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'

/** Placeholder for features that are not available yet. */
export default function DoingTip() {
  return (
    <PageWrapper title="提示">
      <Notice image={maintain} text="暂未开放，努力建设中......" />
    </PageWrapper>
  )
}
