import { Box } from '@/kit/Box'
import { Spinner } from '@/kit/Spinner'
import { createStyle } from '@/kit/style'
import { useCurrentUrl } from '@/shared/page/useCurrentUrl'
import { useParams } from '@/shared/page/useParams'
import { DesignComponent, fillsScreen } from './DesignComponent'
import { type DesignAddress, useDesignPage } from './designPages'
import type { DesignPageInfo } from './designTypes'
import { later } from './later'
import { PageScroll } from './PageScroll'

type Props = Omit<DesignPageInfo, 'currentUrl'> & {
  search?: string
  /** Embedded in a page that already scrolls. */
  isInside?: boolean
  /** The test id of the loaded content. */
  testID?: string
}

const Busy = later(() => import('./Busy'))

/** A page designed in the backend. */
export function DesignPage({ search, isInside = false, testID, ...info }: Props) {
  const { url } = useCurrentUrl()
  const { data, problem, reload } = useDesignPage(useDesignAddress(info.path, search))
  if (isInside && problem === 'missing') return null
  if (!data) return problem ? <Busy onRetry={problem === 'failed' ? reload : undefined} /> : <Spinner />
  if (!data.designData.some(({ root }) => root)) return <Busy onRetry={reload} />

  const page = { ...info, currentUrl: url, Page: DesignPage }
  return data.designData.map(({ key, root, map }) => {
    if (!root) return null
    const content = <DesignComponent node={root} nodes={map} serviceData={data.serviceData} page={page} />
    return (
      <Box key={key} style={!isInside && styles.part} testID={testID}>
        {isInside || fillsScreen(root, map) ? content : <PageScroll>{content}</PageScroll>}
      </Box>
    )
  })
}

/** The design for a path. "_pre_" requests the unpublished draft. */
export function useDesignAddress(path: string, search = ''): DesignAddress {
  const { businessType, _pre_ } = useParams('Activity')
  return { scope: scopeOf(path, businessType), path, search, preview: _pre_ === '1' || /[?&]_pre_=1(&|$)/.test(search) }
}

/** The business type of a page. The path may override it. */
export const scopeOf = (path: string, businessType = 'b2b') => /^\/(bbc|o2o)/.exec(path)?.[1] ?? businessType

const styles = createStyle({ part: { flex: 1 } })
