import { Loading } from '@/kit/Loading'
import { useInsets } from '@/kit/useInsets'
import { HEADER_HEIGHT } from './Header'

/** A spinner that blocks the page. The user can still leave, with the header or by swiping from the left edge. */
export const PageSpinner = ({ visible, text }: { visible: boolean; text?: string }) => (
  <Loading toast visible={visible} text={text} offset={usePageBody()} />
)

/** The position of an overlay that blocks the page, but not the ways to leave it. */
export function usePageBody() {
  const { top } = useInsets()
  // The padding centres the spinner on the page.
  return { top: top + HEADER_HEIGHT, bottom: 0, left: EDGE, right: 0, paddingRight: EDGE, width: 'auto', height: 'auto' } as const
}

/** iOS only goes back if the swipe begins on the page itself. */
const EDGE = 12
