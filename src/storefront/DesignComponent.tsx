import { memo, startTransition, use, useEffect, useRef, useState } from 'react'
import { Dimensions, View } from 'react-native'
import { Box } from '@/kit/Box'
import { ErrorBoundary } from '@/kit/ErrorBoundary'
import { PlaceholderWhenFar } from '@/kit/layers/PlaceholderWhenFar'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useHasPainted } from '@/kit/useHasPainted'
import { afterPaint } from '@/platform/afterPaint'
import { toStyle } from './designStyle'
import type { DesignNode, DesignPageData, DesignPageProps, WidgetProps } from './designTypes'
import { gotoPage } from './gotoPage'
import { PageScrollContext, usePageScroll } from './usePageScroll'
import { fullScreenWidgets, statelessWidgets, widgets } from './widgetRegistry'

type Props = {
  node: DesignNode
  /** All nodes of the same part by id. */
  nodes: Record<string, DesignNode>
  serviceData: DesignPageData['serviceData']
  page: DesignPageProps
}

/** Renders a node and its children. Memoized, so that existing nodes do not re-render when more are added. */
export const DesignComponent = memo((props: Props) =>
  props.node.type === 'component' ? <Element {...props} /> : <Container {...props} />,
)

/** Renders the first screen, then one more child whenever the last one ends near the viewport. */
function Container({ node, nodes, serviceData, page }: Props) {
  const children = (node.childIds ?? []).flatMap(childId => nodes[childId] ?? [])
  const [count, setCount] = useState(FIRST_SCREEN)
  const isDrawn = useHasPainted()
  const [isMoved, setMoved] = useState(false)
  const isScrolled = use(PageScrollContext) !== undefined
  const box = useRef<View>(null)

  const drawMore = () => {
    if (!isDrawn || count >= children.length) return
    if (!isScrolled) return setCount(children.length)
    box.current?.measureInWindow((_x, top, _width, height) => {
      const screensBelow = isMoved ? 2 : 0.5
      // Covered pages have a height of 0.
      if (height && top + height < (1 + screensBelow) * Dimensions.get('window').height)
        startTransition(() => setCount(now => Math.max(now, count + 1)))
    })
  }
  // One per frame, to keep scrolling smooth.
  const drawNext = () => afterPaint(drawMore)
  usePageScroll('begin', () => setMoved(true))
  usePageScroll('move', drawNext)
  useEffect(drawNext, [isDrawn, isMoved, count])

  return (
    <View
      ref={box}
      collapsable={false}
      onLayout={drawNext}
      style={[fillsScreen(node, nodes) ? styles.page : styles.container, toStyle(node.config?.__styles)]}
    >
      {children.slice(0, count).map(child => (
        // A failing widget is hidden without affecting the rest of the page.
        <ErrorBoundary key={child.id}>
          <DesignComponent node={child} nodes={nodes} serviceData={serviceData} page={page} />
        </ErrorBoundary>
      ))}
    </View>
  )
}

function Element({ node, serviceData, page }: Props) {
  const { id, path = '', config = {} } = node
  const Widget = widgets[path]
  if (!Widget) {
    console.warn(`not found component: ${path}!`)
    return null
  }
  const serviceDatas = serviceData[id] ?? {}
  if (serviceDatas.__ERROR__) {
    console.error(`${path} invoke service error`, serviceDatas.__ERROR__)
    return <Text style={styles.error}>{`${path} render error!`}</Text>
  }
  // The backend guarantees that the settings match the widget.
  const props = { ...page, id, serviceDatas, designContext: config, gotoPage } as WidgetProps<never, never>
  const Around = statelessWidgets.includes(path) ? PlaceholderWhenFar : Box
  return (
    <Around style={[fullScreenWidgets.includes(path) && styles.page, toStyle(config.__styles)]}>
      <Widget {...props} />
    </Around>
  )
}

/** The number of children that fill a phone's screen. */
const FIRST_SCREEN = 5

/** Whether a container contains a widget that scrolls on its own. */
export const fillsScreen = ({ childIds = [] }: DesignNode, nodes: Props['nodes']) =>
  childIds.some(id => fullScreenWidgets.includes(nodes[id]?.path ?? ''))

const styles = createStyle({
  container: { flexGrow: 1, flexShrink: 0, flexBasis: 'auto' },
  page: { flex: 1 },
  error: { padding: 12, fontSize: 12, textAlign: 'center', color: '$colorTextNote' },
})
