import { useState } from 'react'
import { Linking, type StyleProp, type ViewStyle } from 'react-native'
import { useEnv } from '@/core/environment'
import { jumpTo } from '@/shared/page/jumpTo'
import { FIT_TO_PAGE_CSS } from '@/vocabulary/richText'
import { HtmlFrame } from './HtmlFrame'

type Props = {
  /** An HTML fragment from the backend. */
  source?: { html?: string | null }
  /** Wraps the fragment in a page; replaces the default one. */
  formatHtml?: (html: string) => string
  onHeight?: (height: number) => void
  /** A height set here overrides that of the content. */
  style?: StyleProp<ViewStyle>
}

/**
 * Shows HTML from the backend at the height of its content. Scripts are disabled, and it cannot access the session or the
 * storage. Links open in the client.
 */
export function AutoHeightWebView({ source, formatHtml = standardPage, onHeight, style }: Props) {
  const { host } = useEnv()
  const [height, setHeight] = useState(0)
  const html = source?.html
  if (!html) return null
  return (
    <HtmlFrame
      html={formatHtml(html)}
      style={[{ width: '100%', height }, style]}
      onHeight={next => {
        setHeight(next)
        onHeight?.(next)
      }}
      onLink={path => {
        if (/^https?:/i.test(path)) jumpTo({ path, host })
        else if (/^(tel|mailto):/i.test(path)) Linking.openURL(path).catch(() => {})
      }}
    />
  )
}

const standardPage = (html: string) => `<!DOCTYPE html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, minimum-scale=1, user-scalable=no">
<style>
html, body { margin: 0; padding: 0; overflow-wrap: anywhere; font-family: sans-serif }
body { display: flow-root }
img { display: block; width: 100%; height: auto }
${FIT_TO_PAGE_CSS}
</style>
</head>
<body>${html}</body>
</html>`
