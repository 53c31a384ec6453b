import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { Box } from './Box'
import { fits, type ImageProps, type ImageSource, withScheme } from './imageProps'

/** An `<img>` that loads when it comes near the viewport. */
export function Image({ source, defaultSource, resizeMode = 'contain', label = '', style, testID, onLoad, onError }: ImageProps) {
  const address = addressOf(source)
  const instead = addressOf(defaultSource)
  const [settled, setSettled] = useState<{ address?: string; failed?: boolean }>()
  const isSettled = settled?.address === address
  const shown = (isSettled && settled?.failed) || !address ? instead : address
  const objectFit = fits[resizeMode]
  return (
    <Box style={[styles.box, style]} testID={testID}>
      {shown && (
        <img
          src={shown}
          alt={label}
          loading="lazy"
          decoding="async"
          draggable={false}
          style={{ ...fill, objectFit, ...(instead && !isSettled && standIn(instead, objectFit)) }}
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) => {
            if (shown !== address) return
            setSettled({ address })
            onLoad?.({ width: naturalWidth, height: naturalHeight })
          }}
          onError={() => {
            if (shown !== address) return
            setSettled({ address, failed: true })
            onError?.()
          }}
        />
      )}
    </Box>
  )
}

/** On the web, bundled images are URLs as well, never numbers. */
const addressOf = (source?: ImageSource) => (source && typeof source === 'object' ? withScheme(source.uri) : undefined)

/** The placeholder, visible behind the image until that has loaded. */
const standIn = (address: string, fit: string) => ({
  background: `url("${address}") center / ${fit === 'fill' ? '100% 100%' : fit === 'cover' ? fit : 'contain'} no-repeat`,
})

const fill = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const
const styles = StyleSheet.create({ box: { overflow: 'hidden' } })
