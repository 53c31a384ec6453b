import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Box } from '@/kit/Box'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { AutoHeightWebView } from '@/shared/files/AutoHeightWebView'
import type { ItemDynamicData } from '@/shared/goods/itemSkus'
import { Retry } from '@/shared/page/Retry'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { FIT_TO_PAGE_CSS, formatHtmlString } from '@/vocabulary/richText'
import { getItemMoreInfo } from '../service'
import { DetailArgs } from './DetailArgs'

/** The merchant's description of the item, and the facts about the SKU. */
export function DetailContent({ itemId, offer }: { itemId: number; offer: ItemDynamicData }) {
  const { formatMessage } = useIntl()
  const [tab, setTab] = useState<'detail' | 'args'>('detail')
  const isHidden = tab !== 'detail'
  return (
    <View style={styles.block}>
      <View role="tablist" style={styles.tabs}>
        {tabs.map(({ key, text }) => (
          <Pressable
            key={key}
            role="tab"
            aria-selected={key === tab}
            style={[styles.tab, key === tab && styles.current]}
            onPress={() => setTab(key)}
          >
            <Text style={[styles.tabText, key === tab && styles.currentText]}>{formatMessage(text)}</Text>
          </Pressable>
        ))}
      </View>
      {/* Keeps the web view: iOS ends it if it is unmounted or has `display: none`, and its pictures would load again. */}
      <Box aria-hidden={isHidden} inert={isHidden} style={[styles.frame, isHidden && styles.hidden]}>
        <DetailRichText itemId={itemId} />
      </Box>
      {tab === 'args' && <DetailArgs offer={offer} />}
    </View>
  )
}

function DetailRichText({ itemId }: { itemId: number }) {
  const { formatMessage } = useIntl()
  const { data, loading, failed, refresh } = useRecord({ getData: getItemMoreInfo, args: itemId })
  if (data?.length) return data.map((html, index) => <Fragment key={index} html={html} />)
  if (loading) return <Loading style={styles.empty} />
  if (failed) return <Retry onPress={refresh} style={styles.empty} />
  return (
    <Text style={styles.empty}>
      {formatMessage({ id: 'trade.itemDetail.detailEmpty', defaultMessage: '该商品没有商品详情' })}
    </Text>
  )
}

const COLLAPSED_HEIGHT = 550

/** Long text without pictures starts collapsed. */
function Fragment({ html }: { html: string }) {
  const { formatMessage } = useIntl()
  const [height, setHeight] = useState(0)
  const [isOpen, setOpen] = useState(false)
  const isLong = height > COLLAPSED_HEIGHT && !/<img\s/i.test(html)
  return (
    <>
      <View style={[styles.frame, isLong && !isOpen && styles.folded]}>
        <AutoHeightWebView source={{ html }} formatHtml={toPage} onHeight={setHeight} />
      </View>
      {isLong && (
        <Pressable aria-expanded={isOpen} style={styles.toggle} onPress={() => setOpen(!isOpen)}>
          <Text style={styles.toggleText}>
            {isOpen
              ? formatMessage({ id: 'trade.itemDetail.ClickPackUp', defaultMessage: '点击收起' })
              : formatMessage({ id: 'trade.itemDetail.ClickExpand', defaultMessage: '点击展开' })}
          </Text>
          <Icon type={isOpen ? 'ic-pelto-arrowTop' : 'ic-pelto-arrowDown'} size={16} color={themes.$priceColor} />
        </Pressable>
      )}
    </>
  )
}

const toPage = (html: string) => `<!DOCTYPE html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no">
<style>
html, body { margin: 0; padding: 0; overflow-wrap: anywhere; font: 14px/1.6 sans-serif; color: #222 }
body { display: flow-root }
h1, h2, h3 { font-size: 16px }
img { display: block; width: 100%; height: auto }
${FIT_TO_PAGE_CSS}
</style>
</head>
<body>${formatHtmlString(html)}</body>
</html>`

const tabs = [
  { key: 'detail', text: { id: 'trade.itemDetail.detailTabDetail', defaultMessage: '图文详情' } },
  { key: 'args', text: { id: 'trade.itemDetail.detailTabArg', defaultMessage: '规格参数' } },
] as const

const styles = createStyle({
  block: { minHeight: 500, padding: 12, backgroundColor: '$white' },
  tabs: { flexDirection: 'row', height: 32, marginBottom: 16, padding: 2, borderRadius: 6, backgroundColor: '$colorBackground' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 4 },
  current: { backgroundColor: '$white' },
  tabText: { fontSize: 14, lineHeight: 20, color: '$colorBtnText' },
  currentText: { fontWeight: '700', color: '$colorTextBase' },
  /** Always clips: React Native would move the web view inside whenever that changed. */
  frame: { overflow: 'hidden' },
  hidden: { height: 0 },
  empty: { paddingVertical: 60, textAlign: 'center', fontSize: 14, lineHeight: 20, color: '$colorTextNote' },
  folded: { height: COLLAPSED_HEIGHT },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, height: 44 },
  toggleText: { fontSize: 14, color: '$primaryColor' },
})
