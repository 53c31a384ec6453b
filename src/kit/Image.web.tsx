import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { Box } from './Box'
import { fits, type ImageProps, type ImageSource, withScheme } from './imageProps'

/** An `<img>` that loads when it comes near the viewport, unless it has priority. */
export function Image({
  source,
  defaultSource,
  resizeMode = 'contain',
  label = '',
  priority,
  style,
  testID,
  onLoad,
  onError,
}: ImageProps) {
  const url = urlOf(source)
  const placeholder = urlOf(defaultSource)
  const [settled, setSettled] = useState<{ url?: string; failed?: boolean }>()
  const isSettled = settled?.url === url
  const shown = (isSettled && settled?.failed) || !url ? placeholder : url
  const objectFit = fits[resizeMode]
  return (
    <Box style={[styles.box, style]} testID={testID}>
      {shown && (
        <img
          src={shown}
          alt={label}
          loading={priority ? 'eager' : 'lazy'}
          fetchPriority={priority}
          decoding="async"
          draggable={false}
          style={{ ...fill, objectFit, ...(placeholder && !isSettled && placeholderStyle(placeholder, objectFit)) }}
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) => {
            if (shown !== url) return
            setSettled({ url })
            onLoad?.({ width: naturalWidth, height: naturalHeight })
          }}
          onError={() => {
            if (shown !== url) return
            setSettled({ url, failed: true })
            onError?.()
          }}
        />
      )}
    </Box>
  )
}

/** On the web, bundled images are URLs as well, never numbers. */
const urlOf = (source?: ImageSource) => (source && typeof source === 'object' ? withScheme(source.uri) : undefined)

/** The placeholder, visible behind the image until that has loaded. */
const placeholderStyle = (url: string, fit: string) => ({
  background: `url("${url}") center / ${fit === 'fill' ? '100% 100%' : fit === 'cover' ? fit : 'contain'} no-repeat`,
})

const fill = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const
const styles = StyleSheet.create({ box: { overflow: 'hidden' } })
