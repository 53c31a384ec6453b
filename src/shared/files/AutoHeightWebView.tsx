import { useState } from 'react'
import { Linking, type StyleProp, type ViewStyle } from 'react-native'
import { useEnv } from '@/core/environment'
import { jumpTo } from '@/shared/page/jumpTo'
import { FITTING } from '@/vocabulary/richText'
import { HtmlFrame } from './HtmlFrame'

type Props = {
  /** A piece of HTML from the backend. */
  source?: { html?: string | null }
  /** Makes the whole page of it, in place of the usual one. */
  formatHtml?: (html: string) => string
  /** Told whenever the height of the content changes. */
  onHeight?: (height: number) => void
  /** A height in it wins over the content's. */
  style?: StyleProp<ViewStyle>
}

/**
 * Shows HTML of the backend at the height of its content. Its scripts never run and it has no hold of the client's
 * session or storage; its links open as links of the client.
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
${FITTING}
</style>
</head>
<body>${html}</body>
</html>`
