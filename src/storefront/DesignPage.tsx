import { View } from 'react-native'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { useCurrentUrl } from '@/shared/useCurrentUrl'
import { useParams } from '@/shared/useParams'
import { Busy } from './Busy'
import { DesignComponent, fillsScreen } from './DesignComponent'
import { useDesignPage } from './designPages'
import type { DesignPageInfo } from './designTypes'
import { PageScroll } from './PageScroll'

type Props = Omit<DesignPageInfo, 'currentUrl'> & {
  search?: string
  /** Shows the design as its designer has it now, not as it was published. */
  preview?: boolean
  /** Of the page's content, once it is there. */
  testID?: string
}

/** A page that somebody has designed on the server. */
export function DesignPage({ search, preview, testID, ...info }: Props) {
  const params = useParams<{ businessType: string; _pre_: string }>()
  const { url } = useCurrentUrl()
  const { data, problem, reload } = useDesignPage({
    scope: scopeOf(info.path, params.businessType),
    path: info.path,
    search,
    preview: preview ?? params._pre_ === '1',
  })
  if (!data) return problem ? <Busy onRetry={problem === 'failed' ? reload : undefined} /> : <Loading />

  const page = { ...info, currentUrl: url }
  return data.designData.map(({ key, root, map }) => {
    if (!root) return null
    const content = <DesignComponent node={root} nodes={map} serviceData={data.serviceData} page={page} />
    return (
      <View key={key} style={styles.part} testID={testID}>
        {fillsScreen(root, map) ? content : <PageScroll>{content}</PageScroll>}
      </View>
    )
  })
}

/** The business type whose site a page belongs to: its path may name it. */
export const scopeOf = (path: string, businessType = 'b2b') => /^\/(bbc|o2o)/.exec(path)?.[1] ?? businessType

const styles = createStyle({ part: { flex: 1 } })
